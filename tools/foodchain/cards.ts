/** Each card by the emoji that shows it, or drawn here on the same grid of 32 × 32. */
export const cards: Record<string, string> = {
  alligator: `
    <path fill="#4f7136" d="M11 15q6-2.600 11 .5q5 2.600 8.500-3.300q1.300 9-5.500 11.300q-8 1.500-14 0z"/>
    <path fill="#3c5a28" d="M13 23h3.600v3.200h-5.100q0-1.700 1.500-1.700zM21.500 22.500h3.600v3.700H20q0-1.700 1.500-1.700z"/>
    <path fill="#d9cf94" d="M11 21.300q6 1.600 13 .6q-1.500 1.700-3 1.900q-6 .6-10-.3z"/>
    <path fill="#b3263a" d="M4 13l9 3.500L4.500 20z"/>
    <path fill="#fff" d="M3.500 12.800l1.300 2 .9-1.200 1.300 2 .9-1.200 1.300 2 .9-1.200v1l-7-2zM4.200 20.200l1-2 1.100 1.500 1-2 1.100 1.500 1-2 1.100 1.500z"/>
    <path fill="#5d8340" d="M14 13.200q-1-3-3.200-2.300q-1 .4-1.200 1.400L3.600 9.600Q1.500 9.300 1.300 11.300q0 1.400 1.700 1.900L12 17.500z"/>
    <path fill="#5d8340" d="M14 16.500L3.600 19.300q-2 .7-1 2.300q.6 1 2.400.9L14 23.500z"/>
    <circle cx="11.400" cy="12.600" r="1.100" fill="#fff478"/><circle cx="11.300" cy="12.700" r=".6" fill="#1c1c1c"/>
    <path fill="#3c5a28" d="M14.500 14.200l1.200-2 1.300 1.500 1.200-1.800 1.300 1.800 1.200-1.700 1.200 2 1.300-1.100.8 2z"/>`,
  animal: 'paw-prints',
  bat: 'bat',
  bee: 'honeybee',
  bird: `
    <path fill="none" stroke="#8d5a3a" stroke-width="1.300" stroke-linecap="round" stroke-linejoin="round" d="M13.500 23.500v5H11M13.500 28.500H15M18 23.500v5h-2.500M18 28.500h1.500"/>
    <path fill="#3f86e0" d="M5 11.500Q5 4 11.500 4T19 11q2.500 3 6 3.500l6.500-.5l-5.500 6q-3 5-10.500 5Q5 25 5 11.500z"/>
    <path fill="#ff9b4d" d="M5.200 13.500q7 1 8.800 6q.8 3-.5 5.400Q5.800 24 5.200 13.500z"/>
    <path fill="#2560b3" d="M14.500 13.500q7-.5 11.500 4.500q-4 4.500-8 3.500q-4-1.500-3.500-8z"/>
    <path fill="#ffb02e" d="M5.600 8.800L1 11.200l4.200 1.300z"/>
    <circle cx="9.800" cy="9.700" r="1.300" fill="#1c1c1c"/>`,
  camel: 'two-hump-camel',
  cat: 'cat',
  chicken: 'baby-chick',
  chimp: 'monkey-face',
  clam: 'oyster',
  corn: 'ear-of-corn',
  cow: 'cow',
  crab: 'crab',
  crocodile: 'crocodile',
  crow: `
    <path fill="none" stroke="#5c5c66" stroke-width="1.300" stroke-linecap="round" stroke-linejoin="round" d="M14 23v5h-2.500M14 28h1.500M18.500 23v5H16M18.500 28H20"/>
    <path fill="#2b2b36" d="M4.500 9.500Q6 4 11 4q5.500 0 6.500 6q5.500 2.500 8.500 8l5 6.500l-7-1.500q-3 2-8 2Q7.500 24.500 7 16q0-3-.5-4.500z"/>
    <path fill="#474757" d="M14.500 13q7 1 11 9.500q-8 1.500-11-3z"/>
    <path fill="#6d6d78" d="M7 7.500Q3 8 .8 11.500q4 .8 7.200-.5z"/>
    <circle cx="10.500" cy="8.300" r="1.400" fill="#fff"/><circle cx="10.300" cy="8.400" r=".7" fill="#1c1c1c"/>`,
  dog: 'dog',
  duck: 'duck',
  fish: 'fish',
  flies: 'fly',
  fox: 'fox',
  frog: 'frog',
  giraffe: 'giraffe',
  goat: 'goat',
  grass: `
    <path fill="#44911b" d="M3 29Q3.500 19 1.500 13q6 5 7 16zM12 29Q10 14 14 4q3 12 2 25zM24 29q0-10 6-16q-2 8-1 16z"/>
    <path fill="#86d72f" d="M8 29Q9 14 5 7q8 7 8 22zM15 29q0-13 8.500-21Q20 18 21 29zM20 29q1-7 5.500-10q-1.500 5-.5 10z"/>
    <path fill="#6bb321" d="M1.500 27.500q14.500-3 29 0V30h-29z"/>`,
  hay: `
    <path fill="#f9c23c" d="M9 7h14a8 9.500 0 0 1 0 19H9z"/>
    <ellipse cx="9.500" cy="16.500" rx="7.500" ry="9.500" fill="#ffd968"/>
    <path fill="none" stroke="#c98a1b" stroke-width="1.200" stroke-linecap="round" d="M9.500 16.500q1.500-2.500-.8-3.200q-3.400 0-3.200 4q.5 4.500 4.500 4.600q4.500-.8 4.300-6q-.6-6.300-5.300-6.300"/>
    <path fill="none" stroke="#d99b26" stroke-width="1" stroke-linecap="round" d="M16 9.500h5M18.500 12.500h7M19 16h4M18.500 19.500h7.500M17 23h5"/>
    <path fill="none" stroke="#e8a72e" stroke-width="1.100" stroke-linecap="round" d="M4 26l-2.500 2M8 27l-1 2.500M14 26.500l1.500 2.700M21 26.500l-1 2.500M26 25.500l3 2.500"/>`,
  hen: `
    <path fill="#a56953" d="M8 15Q7 5.500 12 5.500q4 0 4.500 5.500q4 2 8-.5q1-3 4.500-3.500q2.500 8-3 15.500H9Q5.500 20 8 15z"/>
    <path fill="#6d4534" d="M14.500 14q6 2.500 10-.5q-1 7-6.500 7q-4-.5-3.500-6.500z"/>
    <path fill="#f8312f" d="M9 6.500Q8 3.500 10 3.700q.8-2 2.200-.3q2-.9 2 1.300q1.500.8-.2 2zM7.500 11.500q-2 2.500-.3 3.800q1.800.3 1.600-3.300z"/>
    <path fill="#ffb02e" d="M8.800 8.500L4.500 10.800l4.300 1z"/><circle cx="11.300" cy="8.800" r="1" fill="#1c1c1c"/>
    <ellipse cx="10" cy="22.500" rx="3" ry="3.600" fill="#fff3dd"/><ellipse cx="16" cy="22" rx="3" ry="3.600" fill="#ffe6bd"/><ellipse cx="22" cy="22.500" rx="3" ry="3.600" fill="#fff3dd"/>
    <path fill="#d99b26" d="M3 22.500q13 5 26 0q-.5 6.500-6 7H9q-5.500-.5-6-7z"/>
    <path fill="none" stroke="#9c6a10" stroke-width="1" stroke-linecap="round" d="M6 26.500l6 1M11 26l8 1.500M18 26.700l7-1.200"/>`,
  lamb: 'ewe',
  mice: 'mouse-face', // the whole one looks like the rat
  mole: `
    <path fill="#4b4453" d="M6.500 24Q5 6 16 6t9.500 18z"/>
    <ellipse cx="16" cy="14.500" rx="5" ry="3.800" fill="#7a7086"/>
    <ellipse cx="16" cy="12.800" rx="2.300" ry="1.700" fill="#ff8687"/>
    <path fill="none" stroke="#1c1c1c" stroke-width="1" stroke-linecap="round" d="M10.700 10.700q1.100 1.100 2.200 0M19.100 10.700q1.100 1.100 2.200 0M14.500 16.500q1.500 1.200 3 0"/>
    <path fill="#ffb3a8" d="M4 20q0-3.500 3.500-3.500T12 21l-1 4H6zM28 20q0-3.500-3.500-3.500T20 21l1 4h5z"/>
    <path fill="none" stroke="#fff" stroke-width="1.200" stroke-linecap="round" d="M5.800 22.500v2.500M8.200 23v2.500M10.500 22.500V25M21.500 22.500V25M23.800 23v2.500M26.200 22.500v2.500"/>
    <path fill="#8d5a3a" d="M1 30q1.500-6 6-6q3 1 4.500 0q4.500-2 9 0q3 1 4.500 0q4.500 0 6 6z"/>
    <path fill="#6d4534" d="M7 27.500h2v1.200H7zM15 26.500h2.400v1.200H15zM22 27.800h2V29h-2z"/>`,
  mosquito: 'mosquito',
  mule: 'donkey',
  owl: 'owl',
  ox: 'ox',
  pig: 'pig',
  rat: 'rat',
  shark: 'shark',
  shrimp: 'shrimp',
  skunk: 'skunk',
  snail: 'snail',
  snake: 'snake',
  spider: 'spider',
  spike: 'hedgehog',
  squid: 'squid',
  squirrel: 'chipmunk',
  starfish: `
    <path fill="#ff822d" stroke="#ff822d" stroke-width="5" stroke-linejoin="round" d="M16 4.500l3.200 8.300l8.800.4l-6.800 5.600l2.300 8.500L16 22.500l-7.500 4.800l2.300-8.500L4 13.200l8.800-.4z"/>
    <path fill="none" stroke="#ffd0a1" stroke-width="1.700" stroke-linecap="round" stroke-dasharray="0 2.600" d="M16 11V4.500M11 15.500L4.500 13M21 15.500l6.500-2.500M13 21l-4 5.500M19 21l4 5.500"/>
    <circle cx="13.700" cy="15.800" r="1.100" fill="#1c1c1c"/><circle cx="18.300" cy="15.800" r="1.100" fill="#1c1c1c"/>
    <path fill="none" stroke="#1c1c1c" stroke-width="1" stroke-linecap="round" d="M14 18.700q2 1.700 4 0"/>`,
  swan: 'swan',
  tick: `
    <path fill="none" stroke="#4a2318" stroke-width="1.600" stroke-linecap="round" stroke-linejoin="round" d="M11.500 11L6 9L4 4.500M10 13.500l-6 0l-2.500-3M9.500 16.500L4 18l-2 3.500M20.500 11L26 9l2-4.500M22 13.500l6 0l2.500-3M22.500 16.500L28 18l2 3.500M11 20l-4 4l0 4M21 20l4 4l0 4"/>
    <path fill="#4a2318" d="M13.500 8l1-4.500h.9l.6 2l.6-2h.9l1 4.500z"/>
    <ellipse cx="16" cy="18" rx="8.500" ry="10.500" fill="#b5543a"/>
    <path fill="#6d2e1f" d="M16 7.500q6 .5 6.500 5.500q-3 3.500-6.500 3.500T9.500 13Q10 8 16 7.500z"/>
    <path fill="none" stroke="#e08a6a" stroke-width="1.200" stroke-linecap="round" d="M12 20v4M16 19.500V26M20 20v4"/>`,
  wheat: 'sheaf-of-rice',
}
