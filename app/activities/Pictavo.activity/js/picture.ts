import { isPicture } from 'vorla-web/kit/checks'
import { loadPicture } from 'vorla-web/kit/files'
import { packAside, unpackAside } from 'vorla-web/kit/packaside'
import { pack } from 'vorla-web/kit/packing'

/**
 * A picture of the comic. The journal holds it packed, and to pack or unpack a photo takes too long for a
 * finger that moves something: that happens once, beside the page.
 */
export class Picture {
  private decoded: Promise<HTMLImageElement | null> | null = null

  private constructor(
    readonly name: string,
    private address: string | null,
    private text: string | null,
  ) {}

  static fromChild(name: string, address: string): Picture {
    const picture = new Picture(name, address, null)
    void packAside(address).then((text) => (picture.text ??= text))
    return picture
  }

  /** Without a text it is lost: its box stays empty. */
  static fromJournal(name: string, packed: string | null): Picture {
    return new Picture(name, null, packed)
  }

  /** Null for a lost picture. */
  get packed(): string | null {
    // Who stops right after she has chosen it waits for it.
    if (this.text === null && this.address !== null) this.text = pack(this.address)
    return this.text
  }

  /** Null when it can't be read. */
  image(): Promise<HTMLImageElement | null> {
    return (this.decoded ??= this.decode())
  }

  private async decode(): Promise<HTMLImageElement | null> {
    if (this.address === null && this.text !== null) this.address = await unpackAside(this.text)
    return isPicture(this.address) ? loadPicture(this.address) : null
  }
}
