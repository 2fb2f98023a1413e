declare global {
  interface Window {
    /** Texts that the page's head has asked for while the code was on its way; null for one that didn't come. */
    ahead?: Record<string, Promise<string | null>>
  }
}

/** A text beside the page. */
export async function loadText(address: string): Promise<string> {
  const asked = globalThis.window?.ahead?.[address]
  return (asked && (await asked)) ?? (await read(address)).text()
}

export async function loadJson<T>(address: string): Promise<T> {
  return JSON.parse(await loadText(address))
}

/** A picture or sound beside the page, whole, as journals and messages carry it. */
export async function loadDataUrl(address: string, mimetype: string): Promise<string> {
  return dataUrlOf(new Blob([await (await read(address)).arrayBuffer()], { type: mimetype }))
}

export function dataUrlOf(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(content)
  })
}

/** A picture that is ready to be drawn; null when it can't be had, or when it is none. */
export async function loadPicture(address: string): Promise<HTMLImageElement | null> {
  const picture = Object.assign(new Image(), { src: address, alt: '' })
  try {
    await picture.decode()
    return picture
  } catch (error) {
    console.warn('There is no picture at', address.slice(0, 80), error)
    return null
  }
}

/** Whether a picture can be had right now. */
export function probe(address: string, ms = 5000): Promise<boolean> {
  return new Promise((resolve) => {
    const picture = new Image()
    picture.onload = () => resolve(true)
    picture.onerror = () => resolve(false)
    setTimeout(() => resolve(false), ms)
    picture.src = `${address}?${Date.now()}`
  })
}

async function read(address: string): Promise<Response> {
  const response = await fetch(address)
  if (!response.ok) throw new Error(`${response.status} ${address}`)
  return response
}
