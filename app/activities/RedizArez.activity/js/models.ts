import models from './models.json'

export { models }

export type ModelKey = keyof typeof models

export const modelKeys = Object.keys(models) as ModelKey[]

export const isModel = (value: unknown): value is ModelKey => modelKeys.some((key) => key === value)
