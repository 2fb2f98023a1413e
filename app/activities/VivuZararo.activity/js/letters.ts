/** Writes a message as large as wished, or as its place allows; gives the size that is seen, in points. */
export function fitLetters(message: HTMLElement, wished: number): number {
  const fits = (points: number) => {
    message.style.fontSize = `${points}pt`
    return message.scrollWidth <= message.clientWidth && message.scrollHeight <= message.clientHeight
  }
  let [least, most] = [1, wished]
  if (fits(most)) return most
  while (most - least > 1) {
    const middle = Math.floor((least + most) / 2)
    if (fits(middle)) least = middle
    else most = middle
  }
  fits(least)
  return least
}
