/** A field of a table that other programs read, whatever stands in it. */
export const csvField = (value: string | number): string => `"${String(value).replaceAll('"', '""')}"`

export const csvLine = (values: readonly (string | number)[]): string => `${values.map(csvField).join(',')}\n`
