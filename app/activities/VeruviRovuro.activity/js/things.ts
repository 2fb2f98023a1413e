/** What the families have shown to the photographers; `originPlural` is its name in the service. */
export interface Thing {
  originPlural: string
  thingName: { en: string; fr: string; es: string }
}

/** As the service writes it in its addresses. */
export const encodeTopic = (name: string): string =>
  name.toLowerCase().replaceAll(' ', '-').replaceAll(',', '')

export const thingOf = (topic: string): Thing | undefined =>
  things.find(({ originPlural }) => encodeTopic(originPlural) === topic)

export const pictureOf = (topic: string): string => (thingOf(topic) ? `images/things/${topic}.svg` : '')

/** Those that the toolbar offers. Their names are texts of the page. */
export const popularThings = [
  'bedrooms',
  'floors',
  'hands',
  'pets',
  'toilets',
  'teeth',
  'toys',
  'homes',
  'stoves',
] as const

export const things: Thing[] = [
  { originPlural: 'homes', thingName: { en: 'Home', fr: 'Maison', es: 'Casa' } },
  {
    originPlural: 'front doors',
    thingName: { en: 'Front door', fr: 'Porte d’entrée', es: 'Puerta de entrada' },
  },
  { originPlural: 'living rooms', thingName: { en: 'Living room', fr: 'Salon', es: 'Sala de estar' } },
  { originPlural: 'bedrooms', thingName: { en: 'Bedroom', fr: 'Chambre', es: 'Dormitorio' } },
  { originPlural: 'beds', thingName: { en: 'Bed', fr: 'Lit', es: 'Cama' } },
  { originPlural: 'floors', thingName: { en: 'Floor', fr: 'Sol', es: 'Suelo' } },
  { originPlural: 'light sources', thingName: { en: 'Light', fr: 'Lumière', es: 'Luz' } },
  { originPlural: 'stoves', thingName: { en: 'Stove', fr: 'Cuisinière', es: 'Fogón' } },
  { originPlural: 'cooking pots', thingName: { en: 'Cooking pot', fr: 'Marmite', es: 'Olla' } },
  {
    originPlural: 'plates of food',
    thingName: { en: 'Plate of food', fr: 'Assiette', es: 'Plato de comida' },
  },
  { originPlural: 'cups, mugs and glasses', thingName: { en: 'Cup', fr: 'Tasse', es: 'Taza' } },
  {
    originPlural: 'drinking water',
    thingName: { en: 'Drinking water', fr: 'Eau à boire', es: 'Agua para beber' },
  },
  {
    originPlural: 'fruits and vegetables',
    thingName: { en: 'Fruit and vegetables', fr: 'Fruits et légumes', es: 'Frutas y verduras' },
  },
  { originPlural: 'toilets', thingName: { en: 'Toilet', fr: 'Toilettes', es: 'Baño' } },
  { originPlural: 'showers', thingName: { en: 'Shower', fr: 'Douche', es: 'Ducha' } },
  {
    originPlural: 'hand washing',
    thingName: { en: 'Washing hands', fr: 'Se laver les mains', es: 'Lavarse las manos' },
  },
  {
    originPlural: 'toothbrushes',
    thingName: { en: 'Toothbrush', fr: 'Brosse à dents', es: 'Cepillo de dientes' },
  },
  { originPlural: 'teeth', thingName: { en: 'Teeth', fr: 'Dents', es: 'Dientes' } },
  { originPlural: 'hands', thingName: { en: 'Hands', fr: 'Mains', es: 'Manos' } },
  { originPlural: 'shoes', thingName: { en: 'Shoes', fr: 'Chaussures', es: 'Zapatos' } },
  {
    originPlural: 'washing clothes',
    thingName: { en: 'Washing clothes', fr: 'Lessive', es: 'Lavar la ropa' },
  },
  { originPlural: 'cleaning floors', thingName: { en: 'Cleaning the floor', fr: 'Balayer', es: 'Barrer' } },
  { originPlural: 'toys', thingName: { en: 'Toy', fr: 'Jouet', es: 'Juguete' } },
  { originPlural: 'pets', thingName: { en: 'Pet', fr: 'Animal de compagnie', es: 'Mascota' } },
  { originPlural: 'books', thingName: { en: 'Books', fr: 'Livres', es: 'Libros' } },
  { originPlural: 'phones', thingName: { en: 'Phone', fr: 'Téléphone', es: 'Teléfono' } },
  { originPlural: 'televisions', thingName: { en: 'Television', fr: 'Télévision', es: 'Televisión' } },
  { originPlural: 'bikes', thingName: { en: 'Bike', fr: 'Vélo', es: 'Bicicleta' } },
  { originPlural: 'cars', thingName: { en: 'Car', fr: 'Voiture', es: 'Coche' } },
  { originPlural: 'medication', thingName: { en: 'Medicine', fr: 'Médicaments', es: 'Medicinas' } },
]
