/*
 * Packs a story with its pictures into an EPUB 3 file, held in memory as a Buffer. epub writes the
 * entries in order; the package file lists them for the reader, and the navigation, contents and
 * story pages share one XHTML frame. File names are repeated as plain text in several templates,
 * so renaming an entry means changing each place that refers to it.
 */
import JSZip from 'jszip'
import type { Story } from './story'

export interface Book extends Story {
  id: string
  language: string
  author: string
  /** SVG, one for each page. */
  pictures: string[]
  cover: string
  style: string
}

/** The same book is the same file: nothing in it tells when it was made. */
const date = new Date('2026-01-01T00:00:00Z')

export async function epub(book: Book): Promise<Buffer> {
  const zip = new JSZip()
  // JSZip would stamp entries with the current time, and add folder entries of its own; the fixed
  // date and createFolders: false prevent both, so equal input gives equal bytes.
  const add = (name: string, content: string, options = {}) =>
    zip.file(name, content, { date, createFolders: false, ...options })
  // The EPUB container format wants this entry first and uncompressed. Its own STORE wins over the
  // DEFLATE given for the whole archive below.
  add('mimetype', 'application/epub+zip', { compression: 'STORE' })
  add('META-INF/container.xml', container)
  add('book/package.opf', packageFile(book))
  add('book/nav.xhtml', navigation(book))
  add('book/style.css', book.style)
  add('book/contents.xhtml', contents(book))
  add('book/cover.svg', book.cover)
  // Files count from 1, the arrays from 0: pages[0] and pictures[0] become page1.xhtml and
  // page1.svg. There must be a picture for each page; make.ts checks this before it calls.
  book.pages.forEach((page, index) => {
    add(`book/page${index + 1}.xhtml`, storyPage(book, page, index + 1))
    add(`book/page${index + 1}.svg`, book.pictures[index]!)
  })
  return zip.generateAsync({
    type: 'nodebuffer',
    compression: 'DEFLATE',
    compressionOptions: { level: 9 },
    platform: 'UNIX',
  })
}

const container = `<?xml version="1.0"?>
<container version="1.0" xmlns="urn:oasis:names:tc:opendocument:xmlns:container">
  <rootfiles><rootfile full-path="book/package.opf" media-type="application/oebps-package+xml"/></rootfiles>
</container>
`

/**
 * Hands out numbers from 1, as in the file names, so templates that need the page itself read
 * pages[number - 1].
 */
const each = (pages: Story['pages'], show: (number: number) => string) =>
  pages.map((_, index) => show(index + 1)).join('\n    ')

/**
 * A file added to the archive needs an item here as well. The spine sets the reading order:
 * contents first, then the pages. The milliseconds are cut from the date because dcterms:modified
 * allows only whole seconds.
 */
const packageFile = ({ id, title, language, author, pages }: Book) => `<?xml version="1.0" encoding="utf-8"?>
<package xmlns="http://www.idpf.org/2007/opf" version="3.0" unique-identifier="id" xml:lang="${language}">
  <metadata xmlns:dc="http://purl.org/dc/elements/1.1/">
    <dc:identifier id="id">${id}</dc:identifier>
    <dc:title>${title}</dc:title>
    <dc:language>${language}</dc:language>
    <dc:creator>${author}</dc:creator>
    <meta property="dcterms:modified">${date.toISOString().replace('.000', '')}</meta>
  </metadata>
  <manifest>
    <item id="nav" href="nav.xhtml" media-type="application/xhtml+xml" properties="nav"/>
    <item id="style" href="style.css" media-type="text/css"/>
    <item id="cover" href="cover.svg" media-type="image/svg+xml" properties="cover-image"/>
    <item id="contents" href="contents.xhtml" media-type="application/xhtml+xml"/>
    ${each(
      pages,
      (number) =>
        `<item id="page${number}" href="page${number}.xhtml" media-type="application/xhtml+xml"/><item id="picture${number}" href="page${number}.svg" media-type="image/svg+xml"/>`,
    )}
  </manifest>
  <spine>
    <itemref idref="contents"/>
    ${each(pages, (number) => `<itemref idref="page${number}"/>`)}
  </spine>
</package>
`

/**
 * The body comes with its own tag, so that each caller can choose a class. The epub namespace is
 * needed for epub:type in the navigation.
 */
const page = (language: string, title: string, body: string) => `<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE html>
<html xmlns="http://www.w3.org/1999/xhtml" xmlns:epub="http://www.idpf.org/2007/ops" lang="${language}" xml:lang="${language}">
<head><title>${title}</title><link rel="stylesheet" href="style.css"/></head>
${body}
</html>
`

/** Readers look for "Contents", whatever the language. */
const navigation = ({ language, title, pages }: Book) =>
  page(
    language,
    title,
    `<body><nav epub:type="toc"><ol>
    <li><a href="contents.xhtml">Contents</a></li>
    ${each(pages, (number) => `<li><a href="page${number}.xhtml">${pages[number - 1]!.heading ?? number}</a></li>`)}
</ol></nav></body>`,
  )

/** Pictures to press: a child who can't read yet finds her page too. */
const contents = ({ language, title, author, pages }: Book) =>
  page(
    language,
    title,
    `<body class="contents">
<div class="picture"><img src="cover.svg" alt=""/></div>
<h1>${title}</h1>
<p class="author">${author}</p>
<ol class="${pages[0]!.heading ? 'chapters' : 'pages'}">
    ${each(pages, (number) => `<li><a href="page${number}.xhtml"><img src="page${number}.svg" alt=""/><span>${pages[number - 1]!.heading ?? number}</span></a></li>`)}
</ol>
</body>`,
  )

/**
 * A page with a heading is a chapter: it gets an h2 and its own title. Without one, the title of
 * the book stands in.
 */
const storyPage = ({ language, title }: Book, { heading, html }: Story['pages'][number], number: number) =>
  page(
    language,
    heading ?? title,
    `<body class="${heading ? 'chapter' : 'page'}">
${heading ? `<h2>${heading}</h2>\n` : ''}<div class="picture"><img src="page${number}.svg" alt=""/></div>
<div class="text">
${html}</div>
</body>`,
  )
