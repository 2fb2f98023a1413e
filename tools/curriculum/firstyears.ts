/*
 * Holds two courses as plain data: categories of skills, each skill with its English, French and
 * Spanish text, in that order, and a picture after them. The pictures are SVG strings, put
 * together by the helpers of `card` as soon as the module is loaded. Within a card, what comes
 * later is painted over what comes earlier, so the order of the arguments matters. `courses.ts`
 * imports both courses from here, and only its type is imported back, which leaves no circle when
 * the program runs.
 */
import { box, card, disc, draw, float, kid, many, paper, says, stand, word } from './card'
import type { Course } from './courses'

/**
 * The same value as the default colour of `word`, so that lines drawn with it match text for which
 * no colour is given. Change both together.
 */
const ink = '#3c4043'
/**
 * The red half in `shareInHalves` has this value written out inside its path, while the word "½"
 * below it uses the constant; they match only as long as both are the same.
 */
const red = '#e5484d'
/**
 * Also written out in the quarter of `shareInHalves` and in the left face of `cube`. In `copyText`
 * it sets the copy apart from the original, which has the same lines in `ink`.
 */
const blue = '#3d8bd4'
/**
 * In `buildNumbers` a colour ties a digit to its squares: green for the 3 and its thirty squares,
 * as blue and red do for the other two digits.
 */
const green = '#44a35b'
/**
 * Much lighter than the other three, so what has to be read on the ruler of `measureThings` is a
 * dark brown. In `orderLetters` it carries a white letter like the others.
 */
const yellow = '#ffc23d'

/** Cursive loops, as children learn to write them. */
const loops = (x: number, y: number) =>
  draw(
    `M${x} ${y}q8-4 8-13q0-5-3-5t-3 6q0 12 6 12q8-4 8-13q0-5-3-5t-3 6q0 12 6 12q8-4 8-13q0-5-3-5t-3 6q0 12 8 12`,
    blue,
    1.8,
  )
const coin = (x: number, y: number, value: string, radius = 9) =>
  disc(x, y, radius, '#d99a1c') +
  disc(x, y, radius - 1.6, '#ffd45e') +
  word(value, x, y + radius * 0.42, radius * 1.2, '#8a5a00')
/**
 * Unlike the other things on a card, this is placed by the left corner of its top face, not by its
 * middle. It is twice `size` wide and twice `size` high, from half a `size` above `y` to one and a
 * half below. So `cube(8, 30, 15)` reaches from 8 to 38 across and from 22.5 to 52.5 down, which
 * ends just before the ball beside it, whose left edge is at 39. The three faces, in three shades
 * of blue, share their edges exactly, as each path is made of steps of `size` and its half.
 */
const cube = (x: number, y: number, size: number) =>
  `<path d="M${x} ${y}l${size} ${-size / 2}l${size} ${size / 2}l${-size} ${size / 2}z" fill="#9ccbf5"/><path d="M${x} ${y}v${size}l${size} ${size / 2}v${-size}z" fill="#3d8bd4"/><path d="M${x + 2 * size} ${y}v${size}l${-size} ${size / 2}v${-size}z" fill="#6aaae4"/>`

/**
 * Cards on a colour all have the same pale tint within a category, such as `#ffe7e2` in Reading.
 * Pictures with numbers must stay true when things are moved. In `measureThings` pencil and ruler
 * both begin at 20, a long mark stands at every 10, and the tip at 80 therefore reads 6. In
 * `takeAway` three balloons stay and two faded ones rise, for 5 − 2 = 3. `many` only joins
 * strings, so there it also makes the marks of the ruler as one path. French apostrophes are the
 * curly ones, since a straight one would end the string.
 */
export const firstYear: Course = {
  file: 'FirstYear',
  title: ['First year at school', 'Première année d’école', 'Primer año de escuela'],
  image: card(
    'room',
    kid('kim', 22, 69, { arms: 'one-up' }),
    stand('backpack', 50, 68, 26),
    kid('lea', 78, 69, { arms: 'one-up' }),
  ),
  categories: [
    {
      title: ['Reading', 'Lire', 'Leer'],
      color: '#ff8a7a',
      skills: {
        matchLetters: [
          'I know all letters, large and small',
          'Je connais toutes les lettres, grandes et petites',
          'Conozco todas las letras, grandes y pequeñas',
          card(
            '#ffe7e2',
            ...(
              [
                ['A', 'a', red],
                ['B', 'b', blue],
                ['G', 'g', green],
              ] as const
            ).map(
              ([large, small, colour], row) =>
                word(large, 30, 24 + row * 22, 20, colour) +
                draw(`M43 ${17 + row * 22}h14`, '#c5cbd3', 1.6) +
                word(small, 70, 24 + row * 22, 20, colour),
            ),
          ),
        ],
        joinSounds: [
          'I can join sounds into words',
          'J’assemble les sons pour lire des mots',
          'Uno sonidos para leer palabras',
          card(
            '#ffe7e2',
            box(10, 10, 22, 22, red, 4),
            word('m', 21, 26, 19, '#fff'),
            box(40, 10, 22, 22, blue, 4),
            word('a', 51, 26, 19, '#fff'),
            draw('M21 36q15 10 30 0', ink, 1.8),
            word('ma', 36, 64, 24, '#8a63c9'),
            float('speaking-head', 80, 46, 28, { flip: true }),
          ),
        ],
        readSentence: [
          'I can read a short sentence',
          'Je sais lire une phrase courte',
          'Sé leer una frase corta',
          card('#ffe7e2', float('open-book', 48, 34, 64), float('backhand-index-pointing-up', 60, 58, 24)),
        ],
        readAloud: [
          'I can read to others',
          'Je sais lire à voix haute',
          'Sé leer en voz alta',
          card(
            'room',
            kid('noor', 24, 68, { arms: 'open', size: 48 }),
            float('open-book', 24, 50, 20),
            float('speaker-high-volume', 50, 24, 16),
            kid('tom', 66, 70, { size: 34 }),
            kid('sam', 86, 70, { size: 34 }),
          ),
        ],
        understandText: [
          'I understand what I read',
          'Je comprends ce que je lis',
          'Entiendo lo que leo',
          card(
            'room',
            kid('kim', 24, 69, { arms: 'open' }),
            float('open-book', 24, 53, 18),
            disc(40, 32, 2, '#fff'),
            disc(45, 27, 3, '#fff'),
            says(
              70,
              20,
              50,
              32,
              float('pirate-flag', 58, 20, 0.01) +
                float('sailboat', 58, 20, 22) +
                float('desert-island', 82, 21, 20),
            ),
          ),
        ],
        chooseBook: [
          'I choose books that I like',
          'Je choisis des livres qui me plaisent',
          'Elijo libros que me gustan',
          card(
            'room',
            float('books', 60, 38, 54),
            float('red-heart', 60, 10, 14),
            kid('lea', 18, 69, { arms: 'open' }),
          ),
        ],
      },
    },
    {
      title: ['Writing', 'Écrire', 'Escribir'],
      color: '#7fb4ff',
      skills: {
        joinedWriting: [
          'I can write joined-up letters',
          'J’écris en lettres attachées',
          'Escribo con letra ligada',
          card('#e2eeff', paper(10, 10, 66, 54, 3), loops(18, 37), float('pencil', 80, 40, 30)),
        ],
        copyText: [
          'I can copy a text without mistakes',
          'Je copie un texte sans erreur',
          'Copio un texto sin errores',
          card(
            '#e2eeff',
            ...[8, 54].map(
              (x) =>
                paper(x, 12, 38, 48) +
                draw(`M${x + 6} 24h26M${x + 6} 32h20M${x + 6} 40h26M${x + 6} 48h14`, x === 8 ? ink : blue, 2),
            ),
            float('check-mark-button', 50, 62, 16),
          ),
        ],
        spaceWords: [
          'I leave a space between words',
          'Je laisse un espace entre les mots',
          'Dejo espacio entre las palabras',
          card(
            '#e2eeff',
            box(6, 22, 26, 14, red, 3),
            box(44, 22, 18, 14, blue, 3),
            box(74, 22, 20, 14, green, 3),
            draw('M4 41h92', '#a5abb3', 1.2),
            float('backhand-index-pointing-up', 38, 54, 24),
          ),
        ],
        capitalAndStop: [
          'I begin with a capital and end with a full stop',
          'Je mets une majuscule et un point',
          'Empiezo con mayúscula y acabo con punto',
          card(
            '#e2eeff',
            paper(8, 18, 84, 38),
            word('A', 21, 45, 25, red),
            draw('M34 44h40', '#c5cbd3', 4),
            disc(82, 43, 3.6, red),
          ),
        ],
        writeWords: [
          'I can write words that I hear',
          'J’écris les mots que j’entends',
          'Escribo las palabras que oigo',
          card(
            '#e2eeff',
            float('ear', 20, 24, 30),
            draw('M36 16q4 7 0 14M42 12q6 11 0 22', '#a5abb3', 2),
            paper(44, 26, 46, 40, 3),
            loops(50, 46),
            float('pencil', 88, 34, 20),
          ),
        ],
        writeCard: [
          'I can write a card to somebody',
          'Je sais écrire une carte',
          'Sé escribir una tarjeta',
          card('#e2eeff', float('love-letter', 42, 40, 56), float('pencil', 80, 30, 30)),
        ],
      },
    },
    {
      title: ['Numbers', 'Nombres', 'Números'],
      color: '#ffd24f',
      skills: {
        countToHundred: [
          'I can count to a hundred',
          'Je sais compter jusqu’à cent',
          'Sé contar hasta cien',
          card(
            '#fff3cf',
            many(100, 10, (column, row) =>
              disc(10 + column * 5.6, 12 + row * 5.6, 2.2, row % 2 ? blue : red),
            ),
            word('100', 81, 44, 19, ink),
          ),
        ],
        addNumbers: [
          'I can add',
          'Je sais additionner',
          'Sé sumar',
          card(
            '#fff3cf',
            many(3, 3, (column) => float('red-apple', 11 + column * 13, 24, 14)),
            word('+', 52, 30, 20, red),
            many(2, 2, (column) => float('green-apple', 66 + column * 14, 24, 14)),
            word('3 + 2 = 5', 50, 62, 20),
          ),
        ],
        takeAway: [
          'I can take away',
          'Je sais soustraire',
          'Sé restar',
          card(
            '#fff3cf',
            many(3, 3, (column) => float('balloon', 14 + column * 15, 28, 20)),
            many(
              2,
              2,
              (column) => `<g opacity=".45">${float('balloon', 66 + column * 17, 16 - column * 4, 18)}</g>`,
            ),
            word('5 − 2 = 3', 50, 66, 20),
          ),
        ],
        readClock: [
          'I can read the hours on a clock',
          'Je lis l’heure juste',
          'Leo las horas en el reloj',
          card('#fff3cf', float('three-oclock', 36, 38, 54), word('3:00', 80, 45, 17, blue)),
        ],
        measureThings: [
          'I can measure with a ruler',
          'Je mesure avec une règle',
          'Mido con una regla',
          card(
            '#fff3cf',
            `<path d="M20 22h50l10 5l-10 5H20z" fill="${red}"/><path d="M72 23l8 4l-8 4z" fill="#f3d6a8"/><path d="M77 25.6l3 1.4l-3 1.4z" fill="${ink}"/>`,
            box(14, 38, 74, 18, yellow, 1.5),
            draw(
              many(13, 13, (column) => `M${20 + column * 5} 38v${column % 2 ? 4 : 7}`),
              '#7a5a00',
              1,
            ),
            ...[0, 2, 4, 6].map((number) => word(String(number), 20 + number * 10, 53, 7, '#7a5a00')),
          ),
        ],
        useCoins: [
          'I can pay with coins',
          'Je sais payer avec des pièces',
          'Sé pagar con monedas',
          card(
            '#fff3cf',
            float('ice-cream', 26, 34, 42),
            coin(58, 24, '1'),
            coin(80, 24, '1'),
            coin(69, 48, '2', 12),
          ),
        ],
      },
    },
    {
      title: ['My world', 'Mon monde', 'Mi mundo'],
      color: '#7edc8e',
      skills: {
        knowWeekdays: [
          'I know the days of the week',
          'Je connais les jours de la semaine',
          'Conozco los días de la semana',
          card(
            '#dcf7e1',
            paper(10, 12, 80, 50),
            box(10, 12, 80, 12, red, 2),
            many(7, 7, (column) =>
              disc(
                18 + column * 10.7,
                42,
                4.4,
                [red, '#f28b30', yellow, green, '#38aee0', blue, '#8a63c9'][column]!,
              ),
            ),
          ),
        ],
        knowSenses: [
          'I know my five senses',
          'Je connais mes cinq sens',
          'Conozco mis cinco sentidos',
          card(
            '#dcf7e1',
            float('eye', 22, 22, 26),
            float('ear', 50, 20, 26),
            float('nose', 78, 22, 26),
            float('tongue', 36, 53, 27),
            float('raised-hand', 66, 53, 27),
          ),
        ],
        growPlants: [
          'I know how a plant grows',
          'Je sais comment pousse une plante',
          'Sé cómo crece una planta',
          card(
            'meadow',
            `<path d="M0 58h100v17H0z" fill="#86694c"/>`,
            `<ellipse cx="14" cy="62" rx="4" ry="2.8" fill="#e9c98f"/>`,
            float('seedling', 37, 51, 17),
            float('herb', 61, 46, 25),
            float('sunflower', 86, 40, 34),
          ),
        ],
        eatWell: [
          'I know what is good for my body',
          'Je sais ce qui est bon pour mon corps',
          'Sé qué es bueno para mi cuerpo',
          card(
            '#dcf7e1',
            float('red-apple', 20, 22, 25),
            float('carrot', 50, 21, 25),
            float('glass-of-milk', 80, 22, 25),
            float('bread', 34, 53, 25),
            float('fish', 66, 53, 27),
          ),
        ],
        knowWay: [
          'I know my way to school',
          'Je connais le chemin de l’école',
          'Conozco el camino a la escuela',
          card(
            'meadow',
            draw('M22 58q4 14 26 8t8-18t24-10', '#f6e3bd', 6),
            stand('house', 20, 58, 30),
            stand('school', 80, 40, 34),
            kid('tom', 50, 68, { size: 22 }),
          ),
        ],
        livingThings: [
          'I know what is alive and what isn’t',
          'Je sais ce qui est vivant',
          'Sé qué está vivo y qué no',
          card(
            '#dcf7e1',
            float('cat', 24, 22, 26),
            float('deciduous-tree', 24, 53, 26),
            draw('M50 8v59', '#a5abb3', 1.6),
            float('rock', 76, 22, 26),
            float('chair', 76, 53, 26),
            float('green-heart', 42, 12, 9),
          ),
        ],
      },
    },
  ],
}

/**
 * Here too the amounts are counted out. `buildNumbers` shows 134: a hundred squares in rows of 10,
 * thirty in rows of 3, which makes three columns of ten, and four below each other. `timesTables`
 * puts 12 strawberries in rows of 4, so there are 3 rows, as in 3 × 4. In `shareInHalves` the
 * slices have a radius of 18 on white discs of 20, which leaves a rim of 2. In `lightBulb` the
 * wire comes first, so that battery and bulb cover its ends. In `readBook` the child sits on the
 * couch, hence `up`, without a shadow.
 */
export const secondYear: Course = {
  file: 'SecondYear',
  title: ['Second year at school', 'Deuxième année d’école', 'Segundo año de escuela'],
  image: card(
    'road',
    kid('sam', 24, 66, { arms: 'one-up' }),
    float('globe-showing-europe-africa', 50, 26, 26),
    kid('noor', 76, 66, { arms: 'one-up' }),
  ),
  categories: [
    {
      title: ['Reading and writing', 'Lire et écrire', 'Leer y escribir'],
      color: '#ff9fc4',
      skills: {
        readBook: [
          'I can read a whole book',
          'Je lis un livre en entier',
          'Leo un libro entero',
          card(
            'room',
            stand('couch-and-lamp', 54, 68, 60),
            kid('lea', 50, 66, { size: 36, arms: 'open', up: true }),
            float('open-book', 50, 51, 16),
          ),
        ],
        lookUpWords: [
          'I can look up a word',
          'Je cherche un mot dans le dictionnaire',
          'Busco una palabra en el diccionario',
          card(
            '#ffe6f0',
            box(16, 10, 48, 56, blue, 3),
            box(20, 10, 44, 52, '#5ba3e6', 2),
            word('A–Z', 42, 42, 16, '#fff'),
            float('magnifying-glass-tilted-left', 74, 44, 40),
          ),
        ],
        orderLetters: [
          'I know the order of the alphabet',
          'Je connais l’ordre alphabétique',
          'Conozco el orden alfabético',
          card(
            '#ffe6f0',
            ...['A', 'B', 'C', 'D'].map((letter, index) => {
              // Each letter stands 10 higher than the one before, like stairs: the tops are at 44,
              // 34, 24 and 14. As `y` grows downwards, going up means taking away.
              const y = 44 - index * 10
              // The boxes are 21 wide and begin 23 apart, at 5, 28, 51 and 74, so there is a gap
              // of 2 between them and the last ends at 95, within the card's 100. The letter is
              // centred at 15.5, which is 5 and half of 21, and its baseline is 16 below the top
              // of the box. It must follow its box, or it would be covered. There is one colour
              // for each letter; a fifth letter would have none, which the `!` keeps the type
              // checker from noticing, and its box would begin at 97.
              return (
                box(5 + index * 23, y, 21, 21, [red, yellow, green, blue][index]!, 4) +
                word(letter, 15.5 + index * 23, y + 16, 16, '#fff')
              )
            }),
          ),
        ],
        writeStory: [
          'I can write a little story',
          'J’écris une petite histoire',
          'Escribo un cuento corto',
          card(
            '#ffe6f0',
            paper(10, 6, 58, 62),
            float('dragon-face', 27, 22, 20),
            float('princess', 51, 22, 20),
            draw('M17 41h44M17 49h44M17 57h26', ink, 2),
            float('pencil', 80, 40, 32),
          ),
        ],
        sayPoem: [
          'I can say a poem by heart',
          'Je récite une poésie',
          'Recito un poema de memoria',
          card(
            'hall',
            kid('sam', 30, 69, { arms: 'open' }),
            says(70, 20, 42, 28, float('red-heart', 59, 20, 15) + float('rose', 80, 20, 18)),
          ),
        ],
        nameAndDo: [
          'I can tell nouns from verbs',
          'Je distingue les noms et les verbes',
          'Distingo nombres y verbos',
          card(
            '#ffe6f0',
            float('dog', 24, 36, 36),
            draw('M50 10v55', '#a5abb3', 1.6),
            float('person-running-facing-right', 76, 36, 38),
          ),
        ],
      },
    },
    {
      title: ['Maths', 'Maths', 'Matemáticas'],
      color: '#ffb35c',
      skills: {
        buildNumbers: [
          'I know hundreds, tens and ones',
          'Je connais centaines, dizaines et unités',
          'Conozco centenas, decenas y unidades',
          card(
            '#ffeeda',
            many(100, 10, (column, row) => box(6 + column * 4, 8 + row * 4, 3.5, 3.5, blue, 0.4)),
            many(30, 3, (column, row) => box(55 + column * 6.5, 8 + row * 4, 3.5, 3.5, green, 0.4)),
            many(4, 1, (_, row) => box(84, 8 + row * 6, 4.5, 4.5, red, 0.6)),
            word('1', 26, 69, 17, blue),
            word('3', 63, 69, 17, green),
            word('4', 86, 69, 17, red),
          ),
        ],
        timesTables: [
          'I know some times tables',
          'Je connais des tables de multiplication',
          'Conozco algunas tablas de multiplicar',
          card(
            '#ffeeda',
            many(12, 4, (column, row) => float('strawberry', 23 + column * 18, 13 + row * 15, 13)),
            word('3 × 4 = 12', 50, 69, 16),
          ),
        ],
        shareInHalves: [
          'I know a half and a quarter',
          'Je connais la moitié et le quart',
          'Conozco la mitad y el cuarto',
          card(
            '#ffeeda',
            ...[27, 73].map((x) => disc(x, 30, 20, '#fff')),
            '<path d="M27 12a18 18 0 0 1 0 36z" fill="#e5484d"/>',
            '<path d="M73 12a18 18 0 0 1 18 18H73z" fill="#3d8bd4"/>',
            word('½', 27, 69, 17, red),
            word('¼', 73, 69, 17, blue),
          ),
        ],
        knowSolids: [
          'I know cube, ball and cylinder',
          'Je connais le cube, la boule et le cylindre',
          'Conozco el cubo, la esfera y el cilindro',
          card(
            '#ffeeda',
            cube(8, 30, 15),
            disc(54, 40, 15, red),
            `<ellipse cx="49" cy="34" rx="4.5" ry="3" fill="#fff" opacity=".6" transform="rotate(-35 49 34)"/>`,
            `<path d="M75 24v30q9 6 18 0V24z" fill="${green}"/><ellipse cx="84" cy="24" rx="9" ry="3.8" fill="#8fd6a0"/>`,
          ),
        ],
        weighThings: [
          'I can weigh things',
          'Je sais peser des objets',
          'Sé pesar objetos',
          card(
            '#ffeeda',
            float('balance-scale', 50, 42, 60),
            float('watermelon', 27, 20, 16),
            float('lemon', 73, 20, 12),
          ),
        ],
        findMirror: [
          'I can see what is the same on both sides',
          'Je trouve l’axe de symétrie',
          'Encuentro el eje de simetría',
          card(
            '#ffeeda',
            float('butterfly', 50, 38, 58),
            `<path d="M50 4v67" stroke="${ink}" stroke-width="1.6" stroke-dasharray="4 3"/>`,
          ),
        ],
      },
    },
    {
      title: ['Nature and technology', 'Nature et technique', 'Naturaleza y técnica'],
      color: '#6fd6c4',
      skills: {
        lightBulb: [
          'I can make a bulb light up',
          'Je sais allumer une ampoule',
          'Sé encender una bombilla',
          card(
            '#daf5f0',
            draw('M22 28V14q0-6 6-6h14q6 0 6 6v26q0 6 6 6h9M22 54v8q0 6 6 6h36q5 0 5-6V49', ink, 2.4),
            float('battery', 22, 44, 26),
            float('light-bulb', 66, 28, 40),
          ),
        ],
        waterStates: [
          'I know ice, water and steam',
          'Je connais glace, eau et vapeur',
          'Conozco hielo, agua y vapor',
          card(
            '#daf5f0',
            float('ice', 19, 40, 28),
            float('droplet', 50, 40, 26),
            float('hot-beverage', 82, 38, 28),
            draw('M33 40h5M62 40h5', ink, 2),
          ),
        ],
        knowBody: [
          'I know what is inside my body',
          'Je sais ce qu’il y a dans mon corps',
          'Sé qué hay dentro de mi cuerpo',
          card(
            '#daf5f0',
            float('brain', 24, 22, 28),
            float('anatomical-heart', 74, 22, 28),
            float('lungs', 24, 54, 28),
            float('bone', 74, 54, 26),
          ),
        ],
        lifeOfAnimals: [
          'I know how animals grow up',
          'Je sais comment grandissent les animaux',
          'Sé cómo crecen los animales',
          card(
            'meadow',
            float('egg', 14, 58, 17),
            float('hatching-chick', 37, 55, 21),
            float('front-facing-baby-chick', 60, 55, 21),
            stand('chicken', 84, 66, 32),
          ),
        ],
        useComputer: [
          'I can use a computer',
          'Je sais utiliser un ordinateur',
          'Sé usar un ordenador',
          card(
            'room',
            box(8, 58, 84, 5, '#b9824f', 1),
            float('laptop', 44, 38, 48),
            float('computer-mouse', 80, 48, 18),
          ),
        ],
        tryThings: [
          'I can do an experiment',
          'Je sais faire une expérience',
          'Sé hacer un experimento',
          card(
            '#daf5f0',
            float('test-tube', 24, 36, 36),
            float('alembic', 58, 40, 44),
            float('sparkles', 84, 18, 18),
          ),
        ],
      },
    },
    {
      title: ['Near and far', 'Près et loin', 'Cerca y lejos'],
      color: '#b69cff',
      skills: {
        readMap: [
          'I can read a map',
          'Je sais lire un plan',
          'Sé leer un plano',
          card(
            '#ebe4ff',
            float('world-map', 42, 40, 62),
            float('compass', 80, 30, 28),
            float('round-pushpin', 40, 28, 16),
          ),
        ],
        knowPast: [
          'I know that people once lived differently',
          'Je sais qu’on vivait autrement autrefois',
          'Sé que antes se vivía de otra manera',
          card(
            '#ebe4ff',
            float('castle', 26, 26, 32),
            float('horse', 26, 56, 20),
            draw('M45 38h11m0 0l-4-4m4 4l-4 4', ink, 2),
            float('cityscape', 76, 26, 32),
            float('automobile', 76, 56, 20),
          ),
        ],
        presentToClass: [
          'I can present something to my class',
          'Je présente un sujet à la classe',
          'Presento un tema a la clase',
          card(
            'room',
            box(34, 5, 60, 34, '#fff', 2),
            float('sauropod', 54, 23, 26),
            float('t-rex', 79, 23, 26),
            kid('kim', 20, 67, { arms: 'one-up', size: 48 }),
            kid('tom', 54, 74, { size: 24 }),
            kid('lea', 76, 74, { size: 24 }),
          ),
        ],
        workInTeam: [
          'I can work in a team',
          'Je travaille en équipe',
          'Trabajo en equipo',
          card(
            '#ebe4ff',
            kid('noor', 24, 62, { size: 38 }),
            kid('sam', 50, 60, { size: 38 }),
            kid('lea', 76, 62, { size: 38 }),
            float('handshake', 50, 62, 22),
          ),
        ],
        playMusic: [
          'I can play music with others',
          'Je joue de la musique avec les autres',
          'Toco música con los demás',
          card(
            'hall',
            kid('tom', 20, 66),
            float('drum', 22, 58, 20),
            kid('lea', 50, 66),
            float('trumpet', 52, 50, 18),
            kid('sam', 80, 66),
            float('guitar', 80, 54, 20),
            float('musical-notes', 50, 11, 16),
          ),
        ],
        keepRules: [
          'I keep to the rules of a game',
          'Je respecte les règles du jeu',
          'Respeto las reglas del juego',
          card(
            'meadow',
            kid('noor', 22, 68, { arms: 'open' }),
            kid('tom', 78, 68, { arms: 'open' }),
            float('soccer-ball', 50, 62, 13),
            float('thumbs-up', 50, 24, 26),
          ),
        ],
      },
    },
  ],
}
