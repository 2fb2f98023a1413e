/** As the service writes it in its addresses. */
export const encodeTopic = (name: string): string =>
  name.toLowerCase().replaceAll(' ', '-').replaceAll(',', '')

export const isThing = (topic: string): boolean => things.some((name) => encodeTopic(name) === topic)

export const pictureOf = (topic: string): string => (isThing(topic) ? `images/things/${topic}.svg` : '')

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

/** What the families have shown to the photographers, as the service calls it. Each has its text, such as "Thing-front-doors". */
export const things = [
  'homes',
  'front doors',
  'living rooms',
  'bedrooms',
  'beds',
  'floors',
  'light sources',
  'stoves',
  'cooking pots',
  'plates of food',
  'cups, mugs and glasses',
  'drinking water',
  'fruits and vegetables',
  'toilets',
  'showers',
  'hand washing',
  'toothbrushes',
  'teeth',
  'hands',
  'shoes',
  'washing clothes',
  'cleaning floors',
  'toys',
  'pets',
  'books',
  'phones',
  'televisions',
  'bikes',
  'cars',
  'medication',
]
