/*
 * Builds the picture catalogue for one course: every skill pairs its wording in English, French
 * and Spanish, in that order, with a drawing. A drawing is assembled from SVG fragments that are
 * plain strings, so pieces can be joined with + or spread into card from a map. Fragments are
 * listed back to front, because SVG paints later elements over earlier ones, and reordering
 * arguments changes what hides what. All the drawing calls run while the module loads, so the
 * colours and the small arrow helpers must be defined above the exported object.
 */
import { box, card, disc, draw, float, kid, many, panels, paper, says, stand, word } from './card'
import type { Course } from './courses'

/**
 * Dark grey for outlines, arrows and small details such as the clay figure's eyes. It is handed to
 * draw and disc as an argument, but is also pasted into double-quoted stroke attributes in
 * colourIn, goOnPattern and lookClosely, so the value must be a complete SVG colour containing no
 * quotes. In colourIn the last two of the five petals are filled with #fff, and this outline is
 * what marks their edge, so a very pale value would make the uncoloured petals hard to see.
 */
const ink = '#3c4043'
/**
 * Some pictures need this to stay clearly different from the other colours. goOnPattern lays out
 * red, red, yellow, red, red at x = 10, 24.5, 39, 53.5 and 68, and the answer is only readable if
 * red and yellow are easy to tell apart. In sortThings the red discs go above a crate in a paler
 * tone written out as #f08a8d, which does not follow this constant. tieShoes draws the same lace
 * path twice, white at 5.4 and then red at 2.8, which leaves a white rim of 1.3 on either side.
 */
const red = '#e5484d'
/**
 * The watering can in lookAfterPlants has this same value typed into a plain quoted string, so a
 * change here does not reach it; the sortThings crate #8bbcea is likewise a separate literal
 * chosen to go with the blue discs. In followLine the blue stroke repeats the first curve of the
 * wide white path, from 18,58 to 46,40, to show a path traced only part of the way. If the white
 * path is reshaped, its first curve has to be changed in both strings.
 */
const blue = '#3d8bd4'
/**
 * The glue stick in useGlue carries this value as literal text inside its SVG string, so
 * recolouring green means editing that string too. Elsewhere the constant is passed as an argument
 * or interpolated, for example as the third bin in sortRubbish, the clay roll in shapeClay and the
 * roof in playTogether, and those places follow a change here.
 */
const green = '#44a35b'
/**
 * Serves as the highlight in knowMyName: only row 1, the middle name, gets this background, with
 * the dark text #7a3c00, while the other rows are white with grey text. That row's box starts at 6
 * + 22 = 28 and its text sits at 19.5 + 22 = 41.5. knowNumbers also prints a white 2 on this
 * colour, so a much lighter yellow would make that digit hard to read.
 */
const yellow = '#ffc23d'

/**
 * Returns the top and two legs as one string, with x and y at the top left corner of the tabletop.
 * The legs start at y + 3 while the top is 3.5 high, so they overlap by 0.5 and no gap shows. Each
 * leg is set in by 3: smallTable(8, 54, 84) puts them at 11 to 14 and 86 to 89, reaching down to
 * 73. A width below 12 would make the legs overlap. In shapeClay the table follows the child, so
 * it covers the child's lower part, and the clay balls follow the table, with their lowest points
 * at 54, exactly on its surface.
 */
const smallTable = (x: number, y: number, width: number) =>
  `${box(x, y, width, 3.5, '#b9824f', 1)}${box(x + 3, y + 3, 3, 16, '#9c6a3c', 0)}${box(x + width - 6, y + 3, 3, 16, '#9c6a3c', 0)}`
/**
 * Draws a tub 16 high whose sides lean in by 3, so the base is 6 narrower than the rim. crate(38,
 * 42, 48, blue) runs from 38,42 to 86,42, down to 83,58, back 42 to 41,58, and z closes the left
 * side. The minus sign before the base length is literal text, so width must be above 6; a smaller
 * one would put two minus signs together and break the path. The second path lays black at 15%
 * over the top 3 units, which shades the rim whatever colour is passed.
 */
const crate = (x: number, y: number, width: number, colour: string) =>
  `<path d="M${x} ${y}h${width}l-3 16h-${width - 6}z" fill="${colour}"/><path d="M${x} ${y}h${width}v3h-${width}z" fill="#000" opacity=".15"/>`
/**
 * Fixes the picture name so that the two reading scenes, listenStory and lookAtBook, show the same
 * book and differ only in place and size. Both callers give it the same x as the reader, 26 and
 * 50, and list it after that child or teacher, so that it is painted in front of the body, between
 * the open arms. If a reader is moved, the book has to be moved by hand, since nothing links the
 * two.
 */
const openBook = (x: number, y: number, size: number) => float('open-book', x, y, size)

/** What a teacher of five-year-olds looks for. */
export const kindergarten: Course = {
  file: 'Kindergarten',
  title: ['Kindergarten', 'École maternelle', 'Educación infantil'],
  image: card(
    'meadow',
    float('sun-with-face', 85, 13, 18),
    kid('lea', 22, 67, { arms: 'up' }),
    kid('sam', 50, 70, { arms: 'one-up' }),
    kid('noor', 78, 67, { arms: 'up' }),
  ),
  categories: [
    {
      title: ['On my own', 'Je me débrouille', 'Sin ayuda'],
      color: '#ffb64f',
      skills: {
        tieShoes: [
          'I can tie my shoes',
          'Je sais lacer mes chaussures',
          'Sé atarme los zapatos',
          card(
            '#fff0d6',
            float('running-shoe', 50, 42, 62),
            draw('M44 25q-15-12-17-1q1 9 17 1q14-13 18-3q-1 10-18 3l-9 12M44 25l11 11', '#fff', 5.4),
            draw('M44 25q-15-12-17-1q1 9 17 1q14-13 18-3q-1 10-18 3l-9 12M44 25l11 11', red, 2.8),
          ),
        ],
        putOnCoat: [
          'I can put on my coat',
          'Je sais mettre mon manteau',
          'Sé ponerme el abrigo',
          card('room', kid('tom', 32, 68, { arms: 'up' }), float('coat', 70, 36, 42)),
        ],
        getDressed: [
          'I can get dressed by myself',
          'Je sais m’habiller sans aide',
          'Sé vestirme sin ayuda',
          card(
            '#fff0d6',
            float('t-shirt', 27, 26, 36),
            float('jeans', 64, 32, 42),
            float('socks', 32, 58, 24),
          ),
        ],
        washHands: [
          'I can wash my hands',
          'Je sais me laver les mains',
          'Sé lavarme las manos',
          card(
            '#d9f1ff',
            float('palms-up-together', 46, 48, 44),
            float('soap', 78, 52, 26),
            float('droplet', 36, 14, 12),
            float('droplet', 47, 20, 14),
            float('droplet', 58, 13, 12),
            float('bubbles', 20, 28, 20),
          ),
        ],
        brushTeeth: [
          'I can brush my teeth',
          'Je sais me brosser les dents',
          'Sé cepillarme los dientes',
          card(
            '#d9f1ff',
            float('beaming-face-with-smiling-eyes', 40, 38, 54),
            float('toothbrush', 66, 47, 36, { turn: 20 }),
          ),
        ],
        blowNose: [
          'I can blow my nose',
          'Je sais me moucher',
          'Sé sonarme la nariz',
          card('#fff0d6', float('sneezing-face', 42, 38, 54), float('roll-of-paper', 80, 52, 26)),
        ],
        goToToilet: [
          'I can go to the toilet alone',
          'Je vais aux toilettes sans aide',
          'Voy al baño sin ayuda',
          card('#d9f1ff', stand('toilet', 40, 67, 54), float('roll-of-paper', 78, 32, 22)),
        ],
        eatAlone: [
          'I can eat with a knife and fork',
          'Je mange avec un couteau et une fourchette',
          'Como con cuchillo y tenedor',
          card(
            '#ffe3d3',
            float('fork-and-knife-with-plate', 50, 38, 66),
            float('carrot', 46, 36, 17),
            float('pea-pod', 54, 43, 16),
          ),
        ],
        pourDrink: [
          'I can pour myself a drink',
          'Je sais me servir à boire',
          'Sé servirme una bebida',
          card(
            '#d9f1ff',
            draw('M60 36h26l-3 30H63z', '#8fb7cf', 1.6, '#eef9ff'),
            draw('M62.6 52h21l-1.4 13H64z', '#5cc3f0', 0.5, '#5cc3f0'),
            draw('M52 22q15 2 18 30', '#5cc3f0', 3.4),
            '<g transform="rotate(38 32 26)"><path d="M20 10h26l-3 34H23z" fill="#eef9ff" stroke="#8fb7cf" stroke-width="1.8"/><path d="M22 28h22.4l-1.6 15H23.4z" fill="#5cc3f0"/><path d="M20 17q-11 1-9 10t12 7" fill="none" stroke="#8fb7cf" stroke-width="3"/></g>',
          ),
        ],
        tidyUp: [
          'I tidy up after playing',
          'Je range après avoir joué',
          'Recojo después de jugar',
          card(
            'room',
            float('teddy-bear', 60, 34, 22),
            float('soccer-ball', 77, 38, 14),
            float('racing-car', 45, 39, 16),
            crate(38, 42, 48, blue),
            kid('noor', 18, 68, { arms: 'open' }),
          ),
        ],
        packBag: [
          'I can pack my bag',
          'Je sais préparer mon cartable',
          'Sé preparar mi mochila',
          card(
            '#fff0d6',
            stand('backpack', 62, 68, 54),
            float('notebook-with-decorative-cover', 16, 22, 20),
            float('red-apple', 17, 50, 16),
            draw('M30 26l10 5m0 0l-5 2m5-2l-2-5M29 49l10-3m0 0l-5-3m5 3l-3 4', ink, 2),
          ),
        ],
        rest: [
          'I can lie down and rest',
          'Je sais me reposer au calme',
          'Sé descansar en calma',
          card(
            'nightroom',
            box(14, 50, 72, 12, '#f4efe6', 3),
            box(10, 34, 5, 34, '#9c6a3c', 1),
            box(85, 46, 5, 22, '#9c6a3c', 1),
            float('sleeping-face', 30, 42, 22),
            '<path d="M42 44q22-8 43 2v14H42z" fill="#7c8fe0"/>',
            float('zzz', 52, 22, 16),
          ),
        ],
      },
    },
    {
      title: ['Speaking and listening', 'Parler et écouter', 'Hablar y escuchar'],
      color: '#4fcdff',
      skills: {
        sayName: [
          'I can say my name',
          'Je sais dire mon prénom',
          'Sé decir mi nombre',
          card('room', kid('lea', 28, 68), says(66, 20, 46, 24, word('Léa', 66, 26, 17, '#d6457f'))),
        ],
        greet: [
          'I say hello and goodbye',
          'Je dis bonjour et au revoir',
          'Digo hola y adiós',
          card(
            'meadow',
            kid('tom', 27, 68, { arms: 'one-up' }),
            kid('noor', 73, 68, { arms: 'one-up' }),
            float('waving-hand', 50, 20, 20),
          ),
        ],
        thankYou: [
          'I say please and thank you',
          'Je dis s’il te plaît et merci',
          'Digo por favor y gracias',
          card(
            'room',
            kid('sam', 24, 68, { arms: 'open' }),
            float('wrapped-gift', 50, 47, 20),
            kid('lea', 76, 68, { arms: 'open' }),
            says(52, 14, 20, 15, float('red-heart', 52, 14, 10), -1),
          ),
        ],
        tellStory: [
          'I can tell a story',
          'Je sais raconter une histoire',
          'Sé contar un cuento',
          card(
            'room',
            kid('kim', 20, 69, { arms: 'one-up' }),
            says(64, 24, 64, 38, float('castle', 50, 23, 26) + float('dragon', 78, 25, 24)),
          ),
        ],
        listenStory: [
          'I can listen to a story',
          'Je sais écouter une histoire',
          'Sé escuchar un cuento',
          card(
            'room',
            kid('teacher', 26, 66, { arms: 'open', size: 54 }),
            openBook(26, 43, 22),
            kid('tom', 60, 71, { size: 34 }),
            kid('noor', 83, 71, { size: 34 }),
          ),
        ],
        singSong: [
          'I can sing a song',
          'Je sais chanter une chanson',
          'Sé cantar una canción',
          card(
            'hall',
            kid('noor', 38, 69, { arms: 'open' }),
            float('musical-notes', 68, 22, 24),
            float('musical-note', 85, 40, 16),
            float('musical-note', 12, 22, 15),
          ),
        ],
        speakInClass: [
          'I put my hand up before I speak',
          'Je lève la main avant de parler',
          'Levanto la mano antes de hablar',
          card(
            'room',
            box(48, 8, 44, 26, '#2f6b52', 1.5),
            draw('M54 16h16M54 22h24', '#d7efe4', 1.4),
            kid('teacher', 74, 63, { size: 46 }),
            kid('sam', 26, 71, { arms: 'one-up', size: 44 }),
          ),
        ],
        askQuestion: [
          'I can ask a question',
          'Je sais poser une question',
          'Sé hacer una pregunta',
          card(
            'room',
            kid('tom', 26, 69, { arms: 'open' }),
            says(66, 22, 34, 32, float('red-question-mark', 66, 22, 24)),
          ),
        ],
        sayFeelings: [
          'I can say how I feel',
          'Je sais dire ce que je ressens',
          'Sé decir cómo me siento',
          card(
            '#dff3ff',
            float('grinning-face', 20, 26, 28),
            float('crying-face', 50, 26, 28),
            float('angry-face', 80, 26, 28),
            float('fearful-face', 35, 56, 28),
            float('sleepy-face', 65, 56, 28),
          ),
        ],
        describePicture: [
          'I can say what I see in a picture',
          'Je sais décrire une image',
          'Sé decir qué veo en una imagen',
          card(
            'room',
            box(47, 6, 48, 34, '#b9824f', 1.5),
            box(50, 9, 42, 28, '#bfe8ff', 0),
            '<path d="M50 30q20-6 42 0v7H50z" fill="#8ccb6b"/>',
            float('cow', 64, 26, 15),
            float('deciduous-tree', 82, 23, 16),
            kid('lea', 24, 69, { arms: 'one-up' }),
          ),
        ],
        followInstructions: [
          'I do what I am asked to do',
          'Je fais ce qu’on me demande',
          'Hago lo que me piden',
          card(
            'room',
            kid('teacher', 18, 68, { arms: 'one-up', size: 52 }),
            says(50, 14, 24, 20, float('basketball', 50, 14, 14)),
            kid('kim', 78, 70, { arms: 'open' }),
            float('basketball', 78, 54, 14),
          ),
        ],
        clapSyllables: [
          'I can clap the beats of a word',
          'Je sais frapper les syllabes d’un mot',
          'Sé marcar las sílabas con palmadas',
          card(
            '#dff3ff',
            float('clapping-hands', 50, 30, 46),
            disc(30, 64, 5, red),
            disc(50, 64, 5, yellow),
            disc(70, 64, 5, green),
          ),
        ],
      },
    },
    {
      title: ['Books, letters and drawing', 'Livres, lettres et dessin', 'Libros, letras y dibujo'],
      color: '#fc8fdf',
      skills: {
        lookAtBook: [
          'I can look at a book by myself',
          'Je regarde un livre sans aide',
          'Miro un libro sin ayuda',
          card('room', kid('kim', 50, 69, { arms: 'open', size: 56 }), openBook(50, 48, 26)),
        ],
        knowMyName: [
          'I recognise my name',
          'Je reconnais mon prénom',
          'Reconozco mi nombre',
          card(
            '#ffe3f4',
            ...(['Tom', 'Léa', 'Sam'] as const).map(
              (name, row) =>
                box(14, 6 + row * 22, 50, 18, row === 1 ? yellow : '#fff', 3) +
                word(name, 39, 19.5 + row * 22, 13, row === 1 ? '#7a3c00' : '#a5abb3'),
            ),
            float('backhand-index-pointing-left', 80, 38, 26),
          ),
        ],
        writeName: [
          'I can write my name',
          'Je sais écrire mon prénom',
          'Sé escribir mi nombre',
          card(
            '#ffe3f4',
            paper(12, 14, 64, 44),
            draw('M18 47h52', '#c5cbd3', 0.8),
            word('Léa', 42, 46, 24, blue),
            float('pencil', 78, 36, 34),
          ),
        ],
        knowLetters: [
          'I know some letters',
          'Je connais des lettres',
          'Conozco algunas letras',
          card(
            '#ffe3f4',
            ...(
              [
                ['A', 16, 38, red],
                ['B', 54, 38, blue],
                ['C', 35, 8, green],
              ] as const
            ).map(
              ([letter, x, y, colour]) =>
                box(x, y, 29, 29, colour, 4) +
                box(x + 3.5, y + 3.5, 22, 22, '#fff', 2.5) +
                word(letter, x + 14.5, y + 22, 20, colour),
            ),
          ),
        ],
        hearSounds: [
          'I recognise sounds that I hear',
          'Je reconnais les bruits que j’entends',
          'Reconozco los sonidos que oigo',
          card(
            '#ffe3f4',
            float('ear', 26, 38, 44),
            draw('M48 28q5 10 0 20M55 23q8 15 0 30', '#a5abb3', 2),
            float('bell', 77, 15, 19),
            float('dog-face', 80, 39, 19),
            float('locomotive', 76, 62, 19),
          ),
        ],
        holdPencil: [
          'I hold my pencil well',
          'Je tiens bien mon crayon',
          'Sujeto bien el lápiz',
          card(
            '#ffe3f4',
            paper(12, 40, 70, 28),
            draw('M20 58q6-9 12 0t12 0', blue, 2),
            float('writing-hand', 60, 36, 50),
          ),
        ],
        drawPerson: [
          'I can draw a person',
          'Je sais dessiner un bonhomme',
          'Sé dibujar una persona',
          card(
            '#ffe3f4',
            paper(18, 5, 46, 65),
            draw(
              'M34 19a7 7 0 1 0 14 0a7 7 0 1 0-14 0zM41 26v20M41 31l-12 7M41 31l12 7M41 46l-9 16M41 46l9 16',
              '#7a4fc9',
              2.2,
            ),
            draw('M38.6 18h.01M43.4 18h.01M38 21.4q3 2.6 6 0', '#7a4fc9', 1.8),
            float('crayon', 78, 42, 34),
          ),
        ],
        colourIn: [
          'I can colour inside the lines',
          'Je colorie sans dépasser',
          'Coloreo sin salirme',
          card(
            '#ffe3f4',
            paper(8, 6, 60, 62),
            ...[0, 72, 144, 216, 288].map(
              (turn, index) =>
                `<ellipse cx="38" cy="20" rx="7.4" ry="10" transform="rotate(${turn} 38 34)" fill="${index < 3 ? red : '#fff'}" stroke="${ink}" stroke-width="1.4"/>`,
            ),
            `<circle cx="38" cy="34" r="6" fill="${yellow}" stroke="${ink}" stroke-width="1.4"/>`,
            draw('M38 49v14', ink, 1.6),
            float('crayon', 80, 40, 32),
          ),
        ],
        cutOut: [
          'I can cut with scissors',
          'Je sais découper avec des ciseaux',
          'Sé recortar con tijeras',
          card(
            '#ffe3f4',
            paper(36, 8, 54, 58),
            '<path d="M36 38h26" stroke="#a5abb3" stroke-width="1.4" stroke-dasharray="3 2.4"/>',
            '<path d="M62 38h24" stroke="#5f6368" stroke-width="1.4" stroke-dasharray="3 2.4"/>',
            float('scissors', 34, 38, 44, { turn: 48 }),
          ),
        ],
        useGlue: [
          'I can glue paper neatly',
          'Je colle proprement',
          'Sé pegar papel con cuidado',
          card(
            '#ffe3f4',
            paper(8, 8, 54, 58),
            `<path d="M20 46l15-22l15 22z" fill="${red}"/>`,
            box(23, 46, 24, 14, yellow, 0),
            '<g transform="rotate(24 78 38)"><path d="M71 10h14v9H71z" fill="#f7f3e4" stroke="#cfc9b0" stroke-width="1"/><rect x="68" y="19" width="20" height="34" rx="2" fill="#44a35b"/><rect x="68" y="26" width="20" height="14" fill="#fff"/><rect x="68" y="52" width="20" height="7" rx="2" fill="#2f7a42"/></g>',
          ),
        ],
        followLine: [
          'I can follow a path with my pencil',
          'Je suis un chemin avec mon crayon',
          'Sigo un camino con el lápiz',
          card(
            '#ffe3f4',
            draw('M18 58C30 18 40 20 46 40S66 66 82 22', '#fff', 13),
            draw('M18 58C30 18 40 20 46 40', blue, 2.6),
            float('honeybee', 14, 60, 18),
            float('sunflower', 84, 18, 22),
            float('pencil', 56, 30, 24),
          ),
        ],
        shapeClay: [
          'I can shape things from clay',
          'Je sais modeler la pâte',
          'Sé modelar con plastilina',
          card(
            'room',
            kid('sam', 47, 66, { arms: 'open', size: 56, up: true }),
            smallTable(8, 54, 84),
            draw('M16 51q5-8 10-3t10 0t8 0', green, 5),

            disc(64, 47, 7, red),
            disc(80, 48, 6, yellow),
            disc(80, 38, 4.6, yellow),
            disc(78.6, 37.4, 0.8, ink),
            disc(81.6, 37.4, 0.8, ink),
          ),
        ],
      },
    },
    {
      title: ['Numbers and shapes', 'Nombres et formes', 'Números y formas'],
      color: '#a7e24f',
      skills: {
        countToTen: [
          'I can count to ten',
          'Je sais compter jusqu’à dix',
          'Sé contar hasta diez',
          card(
            '#e8f7cf',
            many(10, 5, (column, row) => float('red-apple', 14 + column * 18, 22 + row * 20, 17)),
            word('10', 50, 71, 15, green),
          ),
        ],
        knowNumbers: [
          'I can read the numbers',
          'Je sais lire les chiffres',
          'Sé leer los números',
          card(
            '#e8f7cf',
            ...[red, yellow, green, blue, '#8a63c9', '#f28b30'].map((colour, index) => {
              // Turns the position in the colour list into a grid of three columns: the remainder
              // picks the column and the whole quotient picks the row, so both 3s must change
              // together. The steps of 28 and 31 are each 4 more than the tile's 24 by 27, which
              // gives equal gaps both ways. Index 4 lands in column 1, row 1, at x = 10 + 28 = 38
              // and y = 8 + 31 = 39. Six colours fill two rows ending at y = 66; a seventh would
              // start at y = 70 and run to 97, far lower than the other scenes draw.
              const [x, y] = [10 + (index % 3) * 28, 8 + Math.floor(index / 3) * 31]
              // Joins the tile and its digit into one string, with the tile first so that the
              // digit is painted on top of it. The digit is index + 1 because the list counts from
              // zero, and it is converted to text as the other calls to word pass text. Half of
              // the tile's width of 24 gives x + 12, so index 4 writes 5 at 50 and 59.5. The
              // number of digits shown comes from the length of the colour list, so adding or
              // removing a colour adds or removes a number.
              return box(x, y, 24, 27, colour, 4) + word(String(index + 1), x + 12, y + 20.5, 20, '#fff')
            }),
          ),
        ],
        showFingers: [
          'I can show a number with my fingers',
          'Je montre un nombre avec mes doigts',
          'Muestro un número con los dedos',
          card('#e8f7cf', float('hand-with-fingers-splayed', 32, 40, 52), word('5', 75, 54, 44, blue)),
        ],
        compareAmounts: [
          'I can see where there are more',
          'Je vois où il y en a plus',
          'Sé dónde hay más',
          card(
            '#e8f7cf',
            ...[26, 74].map(
              (x) =>
                `<ellipse cx="${x}" cy="38" rx="21" ry="24" fill="#fff" stroke="#cfd8dc" stroke-width="1.6"/>`,
            ),
            float('cookie', 21, 33, 14),
            float('cookie', 32, 44, 14),
            ...(
              [
                [66, 26],
                [81, 26],
                [62, 40],
                [74, 39],
                [86, 41],
                [74, 53],
              ] as const
            ).map(([x, y]) => float('cookie', x, y, 13)),
          ),
        ],
        knowColours: [
          'I know the colours',
          'Je connais les couleurs',
          'Conozco los colores',
          card('#f2f5f7', float('artist-palette', 42, 40, 62), float('paintbrush', 82, 32, 32)),
        ],
        knowShapes: [
          'I know circle, square and triangle',
          'Je connais le rond, le carré et le triangle',
          'Conozco el círculo, el cuadrado y el triángulo',
          card(
            '#e8f7cf',
            disc(28, 24, 15, red),
            box(58, 9, 29, 29, blue, 1),
            `<path d="M50 38l19 31H31z" fill="${yellow}"/>`,
          ),
        ],
        sortThings: [
          'I can sort things',
          'Je sais trier des objets',
          'Sé clasificar objetos',
          card(
            '#e8f7cf',
            ...[0, 1, 2].flatMap((at) => [
              disc(18 + at * 12, 34 - (at % 2) * 5, 6, red),
              disc(60 + at * 12, 34 - (at % 2) * 5, 6, blue),
            ]),
            crate(8, 38, 40, '#f08a8d'),
            crate(52, 38, 40, '#8bbcea'),
            draw('M50 8v6m0 6v6m0 6v6', '#a5abb3', 1.6),
          ),
        ],
        goOnPattern: [
          'I can continue a pattern',
          'Je sais continuer une suite',
          'Sé continuar una serie',
          card(
            '#e8f7cf',
            draw('M2 38h96', '#8d6e63', 1.6),
            ...[red, red, yellow, red, red].map((colour, index) => disc(10 + index * 14.5, 38, 6.4, colour)),
            `<circle cx="86" cy="38" r="7" fill="#fff" stroke="${ink}" stroke-width="1.3" stroke-dasharray="2.6 2"/>`,
            word('?', 86, 42, 10),
            float('thinking-face', 87, 16, 18),
          ),
        ],
        bigAndSmall: [
          'I know what is big and what is small',
          'Je sais ce qui est grand et petit',
          'Sé qué es grande y qué es pequeño',
          card('meadow', stand('elephant', 36, 66, 62), stand('mouse', 84, 67, 16)),
        ],
        orderBySize: [
          'I can put things in order of size',
          'Je range du plus petit au plus grand',
          'Ordeno de menor a mayor',
          card(
            'meadow',
            stand('evergreen-tree', 13, 68, 18),
            stand('evergreen-tree', 31, 68, 28),
            stand('evergreen-tree', 54, 68, 40),
            stand('evergreen-tree', 82, 68, 54),
          ),
        ],
        doPuzzle: [
          'I can do a puzzle',
          'Je sais faire un puzzle',
          'Sé hacer un rompecabezas',
          card('#e8f7cf', float('puzzle-piece', 30, 44, 42), float('puzzle-piece', 68, 30, 42, { turn: 14 })),
        ],
        playDice: [
          'I can play a game with dice',
          'Je sais jouer avec un dé',
          'Sé jugar con dados',
          card(
            '#e8f7cf',
            ...[red, yellow, green, blue, red, yellow].map((colour, index) =>
              box(6 + index * 15, 50 - (index % 2) * 3, 14, 14, colour, 3),
            ),
            float('chess-pawn', 28, 42, 20),
            float('game-die', 66, 25, 34),
          ),
        ],
      },
    },
    {
      title: ['Moving', 'Bouger', 'Moverme'],
      color: '#ff7a5c',
      skills: {
        run: [
          'I can run and stop',
          'Je sais courir et m’arrêter',
          'Sé correr y parar',
          card('meadow', stand('person-running-facing-right', 36, 66, 50), stand('stop-sign', 82, 66, 30)),
        ],
        jump: [
          'I can jump with both feet',
          'Je saute à pieds joints',
          'Salto con los pies juntos',
          card(
            'meadow',
            '<ellipse cx="50" cy="68" rx="12" ry="2.4" opacity=".2"/>',
            kid('tom', 50, 58, { arms: 'up', size: 48, up: true }),
            draw('M36 62q-4 3-4 6M64 62q4 3 4 6', '#fff', 2),
          ),
        ],
        climb: [
          'I can climb up and down',
          'Je sais grimper et redescendre',
          'Sé trepar y bajar',
          card(
            'meadow',
            draw('M38 4v64M62 4v64', '#9c6a3c', 3.4),
            draw('M38 14h24M38 25h24M38 36h24M38 47h24M38 58h24', '#b9824f', 3),
            kid('noor', 50, 52, { arms: 'up', size: 42, up: true }),
          ),
        ],
        balance: [
          'I can balance on a beam',
          'Je sais marcher sur une poutre',
          'Sé caminar por una barra',
          card(
            'room',
            box(8, 54, 84, 6, '#d9a066', 1.5),
            box(16, 60, 5, 10, '#9c6a3c', 0),
            box(79, 60, 5, 10, '#9c6a3c', 0),
            kid('lea', 50, 55, { arms: 'open', up: true, turn: 4 }),
          ),
        ],
        roll: [
          'I can do a roll',
          'Je sais faire une roulade',
          'Sé dar una voltereta',
          card(
            'room',
            box(6, 60, 88, 8, '#5b9bd5', 3),
            kid('sam', 24, 58, { size: 34, up: true, turn: 35, arms: 'up' }),
            kid('sam', 50, 62, { size: 34, up: true, turn: 150, arms: 'up' }),
            kid('sam', 78, 60, { size: 34, up: true, arms: 'up' }),
            draw('M33 18q16-10 32 0m0 0l-6-1m6 1l1-6', ink, 1.8),
          ),
        ],
        catchBall: [
          'I can throw and catch a ball',
          'Je sais lancer et attraper une balle',
          'Sé lanzar y atrapar una pelota',
          card(
            'meadow',
            kid('kim', 20, 68, { arms: 'up' }),
            kid('tom', 80, 68, { arms: 'up' }),
            '<path d="M30 30q20-22 40 0" fill="none" stroke="#fff" stroke-width="1.8" stroke-dasharray="3 3"/>',
            float('volleyball', 50, 18, 15),
          ),
        ],
        kickBall: [
          'I can kick a ball into the goal',
          'Je sais tirer dans le but',
          'Sé marcar un gol',
          card(
            'meadow',
            stand('goal-net', 74, 62, 46),
            kid('noor', 22, 69),
            float('soccer-ball', 46, 63, 13),
          ),
        ],
        ride: [
          'I can ride a scooter or a bike',
          'Je sais faire de la trottinette ou du vélo',
          'Sé ir en patinete o en bici',
          card('road', stand('kick-scooter', 26, 66, 38), stand('bicycle', 70, 66, 48)),
        ],
        swim: [
          'I am at ease in the water',
          'Je suis à l’aise dans l’eau',
          'Me siento bien en el agua',
          card(
            '#bfe8ff',
            '<path d="M0 40q12-5 25 0t25 0t25 0t25 0v35H0z" fill="#5cc3f0"/>',
            float('person-swimming', 42, 40, 54),
            '<path d="M0 56q12-5 25 0t25 0t25 0t25 0v19H0z" fill="#38aee0"/>',
            float('ring-buoy', 82, 50, 22),
          ),
        ],
        dance: [
          'I can move to music',
          'Je sais bouger sur la musique',
          'Sé moverme con la música',
          card(
            'hall',
            kid('lea', 28, 68, { arms: 'up', turn: -8 }),
            kid('sam', 70, 68, { arms: 'one-up', turn: 8 }),
            float('musical-notes', 49, 16, 20),
          ),
        ],
        fastAndSlow: [
          'I can move fast and slowly',
          'Je vais vite et lentement',
          'Me muevo rápido y despacio',
          card(
            'meadow',
            stand('rabbit', 70, 50, 28, { flip: true }),
            draw('M38 38h14M34 44h16M40 50h8', '#fff', 1.8),
            stand('turtle', 30, 69, 28, { flip: true }),
          ),
        ],
        bodyParts: [
          'I know the parts of my body',
          'Je connais les parties de mon corps',
          'Conozco las partes de mi cuerpo',
          card(
            '#ffe0d6',
            kid('kim', 50, 71, { arms: 'open', size: 68 }),
            draw('M62 25l14-10M38 25L23 18M64 52l14-2M45 67l-18 0', ink, 1.4),
            float('ear', 84, 13, 16),
            float('eye', 15, 16, 16),
            float('raised-hand', 86, 49, 16),
            float('foot', 17, 62, 17),
          ),
        ],
      },
    },
    {
      title: ['Together in our world', 'Ensemble dans le monde', 'Juntos en el mundo'],
      color: '#a98bff',
      skills: {
        playTogether: [
          'I play with other children',
          'Je joue avec les autres',
          'Juego con otros niños',
          card(
            'room',
            kid('tom', 20, 67, { arms: 'open' }),
            kid('lea', 80, 67, { arms: 'open' }),
            box(37, 57, 12, 12, red),
            box(50, 57, 12, 12, blue),
            box(43.5, 44, 12, 12, yellow),
            `<path d="M49.5 32l7 11h-14z" fill="${green}"/>`,
          ),
        ],
        share: [
          'I share with others',
          'Je partage avec les autres',
          'Comparto con los demás',
          card(
            'meadow',
            kid('noor', 24, 68, { arms: 'open' }),
            kid('kim', 76, 68, { arms: 'open' }),
            float('pizza', 42, 45, 15, { turn: -20 }),
            float('pizza', 58, 45, 15, { turn: 20 }),
          ),
        ],
        waitTurn: [
          'I wait for my turn',
          'J’attends mon tour',
          'Espero mi turno',
          card(
            'meadow',
            stand('playground-slide', 74, 68, 50),
            kid('sam', 42, 68, { size: 34 }),
            kid('lea', 26, 68, { size: 34 }),
            kid('tom', 10, 68, { size: 34 }),
          ),
        ],
        comfort: [
          'I comfort others when they are sad',
          'Je console les autres',
          'Consuelo a quien está triste',
          card(
            'meadow',
            kid('tom', 36, 69, { arms: 'open' }),
            kid('lea', 58, 69, { size: 40 }),
            says(80, 18, 24, 22, float('crying-face', 80, 18, 17), 1),
            float('red-heart', 46, 16, 13),
          ),
        ],
        lookAfterPlants: [
          'I look after plants',
          'Je prends soin des plantes',
          'Cuido las plantas',
          card(
            'room',
            stand('potted-plant', 72, 68, 40),
            '<g transform="rotate(24 32 28)"><path d="M20 18h24v22H20z" fill="#3d8bd4"/><path d="M44 34l16-12l3 3l-19 15z" fill="#2f6fb0"/><path d="M20 22q-13 1-10 10t10 6" fill="none" stroke="#2f6fb0" stroke-width="3.2"/><path d="M58 18l8 8" stroke="#2f6fb0" stroke-width="3"/></g>',
            draw('M64 40v5M70 38v5M76 41v5', '#5cc3f0', 2.2),
          ),
        ],
        lookAfterAnimals: [
          'I am gentle with animals',
          'Je traite bien les animaux',
          'Trato bien a los animales',
          card(
            'meadow',
            kid('lea', 26, 68, { arms: 'open' }),
            float('carrot', 46, 48, 14, { flip: true }),
            stand('rabbit', 72, 68, 38),
          ),
        ],
        crossRoad: [
          'I cross the road safely',
          'Je traverse la rue prudemment',
          'Cruzo la calle con cuidado',
          card(
            '#bfe8ff',
            box(0, 40, 100, 35, '#6b7280', 0),
            many(5, 5, (column) => box(14 + column * 15, 44, 8, 27, '#fff', 0)),
            kid('teacher', 42, 66, { size: 50 }),
            kid('tom', 60, 67, { size: 36 }),
            box(83, 8, 3, 34, '#4b5563', 0),
            box(78, 6, 13, 25, '#1f2937', 3),
            disc(84.5, 12.5, 4, '#7f1d1d'),
            disc(84.5, 24, 4, '#4ade80'),
          ),
        ],
        knowWeather: [
          'I can say what the weather is like',
          'Je sais dire le temps qu’il fait',
          'Sé decir qué tiempo hace',
          card(
            '#dff3ff',
            float('sun', 27, 22, 32),
            float('cloud-with-rain', 73, 22, 32),
            float('wind-face', 27, 55, 30),
            float('cloud-with-snow', 73, 55, 32),
          ),
        ],
        knowSeasons: [
          'I know the seasons',
          'Je connais les saisons',
          'Conozco las estaciones',
          card(
            '#ffffff',
            panels('#ffe0ec', '#fff3b8', '#ffdcae', '#dff0ff'),
            ...(
              [
                ['#ffb3cf', '#ff86b2'],
                ['#5fb65a', '#3f9a45'],
                ['#f28b30', '#d9531e'],
                [null, '#fff'],
              ] as const
            ).map(([leaves, dots], index) => {
              // Gives the middle of each season's quarter in a picture 100 wide: 12.5, 37.5, 62.5
              // and 87.5. The order of the colour pairs must match the order of the four colours
              // given to panels, since only the index ties a tree to its background. The blossom,
              // sun, leaf and snowman listed after this map repeat these positions as plain
              // numbers, so changing the spacing here means changing them as well.
              const x = 12.5 + index * 25
              // A null leaf colour selects the bare winter tree, and the test also narrows the
              // type so that disc receives a real colour. The leafy crown is a disc around y = 32
              // with radius 10.5, followed by three dots that must come after it to be visible;
              // their offsets keep them wholly inside, the farthest reaching about 8.1 from the
              // centre. The bare version is a stem from 46 up to 24 with a branch to each side,
              // and its last stroke starts at x - 4 and y = 31, practically on the left branch, so
              // it reads as a twig growing from it.
              const crown = leaves
                ? disc(x, 32, 10.5, leaves) +
                  disc(x - 4, 29, 2, dots) +
                  disc(x + 4, 34, 2, dots) +
                  disc(x + 1, 26, 2, dots)
                : draw(`M${x} 46V24M${x} 36l-7-8M${x} 33l7-8M${x - 4} 31v-6`, '#86694c', 2)
              // The trunk goes first so that the crown covers its upper end. It rises from 62 to
              // 40, while a leafy crown reaches down to 32 + 10.5 = 42.5, an overlap of 2.5 that
              // hides the join. The winter stem starts lower, at 46, and shares the trunk's brown,
              // so the thinner line of 2 runs on from the thicker one of 3 without a break. If the
              // trunk is shortened or the crown raised, keep some overlap, or the tree comes
              // apart. Returning one joined string gives one fragment per season for the spread
              // into card.
              return draw(`M${x} 62V40`, '#86694c', 3) + crown
            }),
            float('cherry-blossom', 12.5, 66, 9),
            float('sun', 37.5, 10, 12),
            float('fallen-leaf', 62.5, 66, 10),
            float('snowman-without-snow', 88, 65, 13),
          ),
        ],
        sortRubbish: [
          'I put rubbish into the right bin',
          'Je jette dans la bonne poubelle',
          'Tiro la basura en su contenedor',
          card(
            'meadow',
            ...(
              [
                [8, yellow, 'beverage-box'],
                [38, blue, 'rolled-up-newspaper'],
                [68, green, 'banana'],
              ] as const
            ).map(
              ([x, colour, thing]) =>
                float(thing, x + 12, 18, 17) +
                `<path d="M${x} 38h24l-2.4 30h-19.2z" fill="${colour}"/>` +
                box(x - 1.5, 34, 27, 5, colour, 2) +
                `<g opacity=".22">${box(x - 1.5, 34, 27, 5, '#000', 2)}</g>`,
            ),
          ),
        ],
        dayAndNight: [
          'I know morning, noon and night',
          'Je connais matin, midi et soir',
          'Distingo mañana, mediodía y noche',
          card(
            '#ffffff',
            panels('#ffd9a0', '#9adcff', '#2b3468'),
            float('sunrise', 16.5, 22, 22),
            float('sun', 50, 20, 22),
            float('crescent-moon', 83, 20, 20),
            float('cooking', 16.5, 54, 21),
            float('soccer-ball', 50, 54, 19),
            float('bed', 83.5, 54, 22),
          ),
        ],
        lookClosely: [
          'I look closely at nature',
          'J’observe la nature de près',
          'Observo la naturaleza de cerca',
          card(
            'meadow',
            float('leafy-green', 46, 46, 50),
            `<circle cx="42" cy="34" r="19" fill="#eefaff" fill-opacity=".75" stroke="${ink}" stroke-width="3.4"/>`,
            draw('M56 48l16 16', '#9c6a3c', 6),
            float('lady-beetle', 42, 34, 24),
          ),
        ],
      },
    },
  ],
}
