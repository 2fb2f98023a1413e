import { inUserLanguage } from 'vorla-web/l10n'

/** Made by tools/blocks/pictures.ts. Files go by their MD5, as in every project. */
export interface Library {
  words: {
    code: string
    kind: string
    names: { en: string }
    picture: string
    spoken: { en: string }
  }[]
  backdrops: { name: string; kind: string; picture: string }[]
}

interface Listed {
  name: string
  tags: string[]
}
export interface Costume extends Listed {
  assetId: string
  md5ext: string
  dataFormat: 'svg'
  bitmapResolution: number
  rotationCenterX: number
  rotationCenterY: number
}
export interface Sound extends Listed {
  assetId: string
  md5ext: string
  dataFormat: string
  rate?: number
  sampleCount?: number
}
export interface Sprite extends Listed {
  isStage: false
  variables: object
  blocks: object
  costumes: Costume[]
  sounds: Sound[]
}

export interface Collections {
  costumes: Costume[]
  sprites: Sprite[]
  backdrops: Costume[]
  sounds: Sound[]
  /** Who waits in a new project. */
  hero: Sprite
  /** Where the file with that MD5 lies. */
  address(id: string): string
}

const hero = 'tiger'

/** It comes with the editor. */
const pop: Sound = {
  name: 'pop',
  tags: [],
  assetId: '83a9787d4cb6f3b7632b4ddfebf74367',
  md5ext: '83a9787d4cb6f3b7632b4ddfebf74367.wav',
  dataFormat: 'wav',
  rate: 11025,
  sampleCount: 258,
}

const drawing = (id: string, width: number, height: number) => ({
  assetId: id,
  md5ext: `${id}.svg`,
  dataFormat: 'svg' as const,
  bitmapResolution: 1,
  rotationCenterX: width / 2,
  rotationCenterY: height / 2,
})

/** What a child can choose from, named in her language. */
export function collections(
  { words, backdrops }: Library,
  nameOf: (backdrop: string) => string,
): Collections {
  const files = new Map<string, string>()
  const file = (id: string, path: string) => {
    files.set(id, new URL(path, document.baseURI).href)
    return id
  }
  const language = inUserLanguage({ en: 'en', es: 'es', fr: 'fr' }) as 'en'
  const byName = <T extends Listed>(items: T[]) =>
    items.toSorted((one, other) => one.name.localeCompare(other.name, language))

  const costumes = words.map(({ code, kind, names, picture }) => ({
    name: names[language],
    tags: [kind],
    ...drawing(file(picture, `images/words/${code}.svg`), 120, 120),
  }))
  const sprites = costumes.map((costume): Sprite => ({
    name: costume.name,
    tags: costume.tags,
    isStage: false,
    variables: {},
    blocks: {},
    costumes: [costume],
    sounds: [pop],
  }))
  return {
    costumes: byName(costumes),
    sprites: byName(sprites),
    hero: sprites[words.findIndex(({ code }) => code === hero)]!,
    backdrops: backdrops.map(({ name, kind, picture }) => ({
      name: nameOf(name),
      tags: [kind],
      ...drawing(file(picture, `images/backdrops/${name}.svg`), 480, 360),
    })),
    sounds: byName(
      words.map(({ code, kind, names, spoken }) => ({
        name: names[language],
        tags: [kind],
        assetId: file(spoken[language], `../Dozodavorid.activity/audio/${language}/database/${code}.mp3`),
        md5ext: `${spoken[language]}.mp3`,
        dataFormat: 'mp3',
      })),
    ),
    // The editor asks with an ending too.
    address: (id) => files.get(id.split('.')[0]!) ?? `missing/${id}`,
  }
}
