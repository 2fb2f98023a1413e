export const formats = ['csv', 'pdf', 'doc', 'odt'] as const
export type Format = (typeof formats)[number]
