/** What a family has each month, in dollars: that of the poorest and the richest in the street. */
export const street = { poor: 26, rich: 11_000 }

/** The places of the two handles, from 0 to 100, and the incomes that they stand for. */
export function incomeScale({ poor, rich }: typeof street) {
  const step = (rich - poor) / 100
  const place = (exact: number) => Math.max(0, Math.min(100, Math.round(exact)))
  return {
    lowest: (place: number) => (place === 0 ? poor : poor + place * step),
    highest: (place: number) => (place === 100 ? rich : place * step),
    placeOfLowest: (income: number) => place((income - poor) / step),
    placeOfHighest: (income: number) => place(income / step),
  }
}

export const moneyIn = (language: string): ((income: number) => string) => {
  const money = new Intl.NumberFormat(language, {
    style: 'currency',
    currency: 'USD',
    currencyDisplay: 'narrowSymbol',
    maximumFractionDigits: 0,
  })
  return (income) => money.format(Math.floor(income))
}
