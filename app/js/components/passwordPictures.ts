/** A picture and the one character of the password that it stands for. */
export interface Emoji {
  /** The picture's code point in hexadecimal. */
  value: string
  letter: string
}

// Six groups of ten. Passwords are made of the letters: the order never changes.
const groups = [
  '1F436 1F431 1F42E 1F434 1F437 1F42D 1F430 1F43B 1F414 1F41F', // animals
  '1F60A 1F609 1F620 1F600 1F60D 1F60E 1F614 1F632 1F622 1F631', // faces
  '1F34E 1F34C 1F347 1F352 1F353 1F354 1F355 1F382 1F378 2615', // food
  '26BD 26BE 1F3C0 1F3C8 1F3BE 1F3B3 26F3 1F3AF 1F3BF 1F3AE', // sport
  '1F697 1F6B2 1F685 2708 1F681 1F6A2 26F5 1F68C 1F69C 1F680', // travel
  '231A 1F381 1F3C6 1F4BB 1F4FA 1F3B8 1F4D6 1F527 260E 1F4F7', // things
]
const letters = 'abcdefghijklmnopqrstuvwxyz0123456789ABCDEFGHIJKLMNOPQRSTUVWX'

export const groupSize = 10

export const emojisData: readonly Emoji[] = groups
  .flatMap((group) => group.split(' '))
  .map((value, index) => ({ value, letter: letters[index]! }))

export const picture = ({ value }: Emoji): string => String.fromCodePoint(parseInt(value, 16))

const pictureOfLetter = new Map(emojisData.map((emoji) => [emoji.letter, picture(emoji)]))

export const hasPicture = (letter: string): boolean => pictureOfLetter.has(letter)

/** The password as its pictures. */
export const pictures = (password: string): string =>
  Array.from(password, (letter) => pictureOfLetter.get(letter)).join('')

/**
 * Where the first picture stands that begins at or after a place in the text of pictures: most
 * pictures take two places, some only one.
 */
export function pictureAt(password: string, place: number): number {
  let index = 0
  for (let at = 0; at < place && index < password.length; index++) {
    at += pictureOfLetter.get(password[index]!)!.length
  }
  return index
}

/** The table positions of the three groups to choose from: the chosen one in the middle where that's possible. */
export function categories(currentIndex: number): number[] {
  const first = Math.min(Math.max(currentIndex / groupSize - 1, 0), groups.length - 3)
  return [first, first + 1, first + 2].map((group) => group * groupSize)
}
