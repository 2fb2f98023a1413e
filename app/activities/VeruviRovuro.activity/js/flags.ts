/** The flag of a country with this code of two letters: written with letters of their own, it is one character. */
export const flagOf = (country: string): string =>
  /^[a-z]{2}$/i.test(country)
    ? country.toUpperCase().replace(/./g, (letter) => String.fromCodePoint(letter.charCodeAt(0) + 127397))
    : ''
