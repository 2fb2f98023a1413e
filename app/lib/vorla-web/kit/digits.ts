/** What a child has typed for numbers, in plain signs: "１２＋３" of a Japanese keyboard and "١٢+٣" are "12+3". */
export const plainNumbers = (typed: string): string =>
  typed
    .replace(/[！-～]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0))
    .replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) % 16))
    .replace(/[ー−]/g, '-')
    .replace(/・/g, '/') // where a Japanese keyboard has its "/"
    .replace(/٫/g, '.')
