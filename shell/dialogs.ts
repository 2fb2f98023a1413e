import { execFile, type ChildProcess } from 'node:child_process'
import { accessSync, constants } from 'node:fs'
import { homedir } from 'node:os'
import { delimiter, join } from 'node:path'
import { setTimeout } from 'node:timers/promises'

export interface SaveDialog {
  title: string
  button: string
  filename: string
  filter: { name: string; extension: string }
}
export interface OpenDialog {
  title: string
  button: string
  filter: { name: string; extensions: readonly string[] }
}

/** The system's dialogs. Each gives nothing when the child closes it without a choice. */
export interface Dialogs {
  save(dialog: SaveDialog): Promise<string | null>
  openFiles(dialog: OpenDialog): Promise<string[]>
  openDirectory(dialog: { title: string; button: string }): Promise<string | null>
  /** Says something until she has read it. */
  tell(text: string): Promise<unknown>
}

export function systemDialogs(): Dialogs {
  process.once('exit', () => open?.kill())
  if (process.platform === 'darwin') return macDialogs
  if (process.platform === 'win32') return windowsDialogs
  if (installed('zenity')) return zenity
  if (installed('kdialog')) return kdialog
  return missing
}

/** "jpg" as a pattern that capitals match too: cameras write IMG_1.JPG. */
const anyCase = (extension: string) =>
  '*.' +
  [...extension]
    .map((letter) => (/[a-z]/i.test(letter) ? `[${letter.toLowerCase()}${letter.toUpperCase()}]` : letter))
    .join('')

const zenity: Dialogs = {
  save: ({ title, filename, filter }) =>
    first(
      run('zenity', [
        '--file-selection',
        '--save',
        '--confirm-overwrite',
        `--title=${title}`,
        `--filename=${join(homedir(), filename)}`,
        `--file-filter=${filter.name} | ${anyCase(filter.extension)}`,
      ]),
    ),
  openFiles: ({ title, filter }) =>
    run('zenity', [
      '--file-selection',
      '--multiple',
      '--separator=\n',
      `--title=${title}`,
      `--filename=${homedir()}/`,
      `--file-filter=${filter.name} | ${filter.extensions.map(anyCase).join(' ')}`,
    ]),
  openDirectory: ({ title }) => first(run('zenity', ['--file-selection', '--directory', `--title=${title}`])),
  tell: (text) => run('zenity', ['--warning', '--title=Tembrolin', '--no-markup', `--text=${text}`]),
}

const kdialog: Dialogs = {
  save: ({ title, filename, filter }) =>
    first(
      run('kdialog', [
        '--title',
        title,
        '--getsavefilename',
        // It takes what stands in double quotes for a name of its own, and refuses the rest.
        join(homedir(), filename.replaceAll('"', "'")),
        // It puts what stands here behind the name.
        `${filter.name} (*.${filter.extension})`,
      ]),
    ),
  openFiles: ({ title, filter }) =>
    run('kdialog', [
      '--title',
      title,
      '--multiple',
      '--separate-output',
      '--getopenfilename',
      homedir(),
      `${filter.name} (${filter.extensions.map(anyCase).join(' ')})`,
    ]),
  openDirectory: ({ title }) =>
    first(run('kdialog', ['--title', title, '--getexistingdirectory', homedir()])),
  tell: (text) => run('kdialog', ['--title', 'Tembrolin', '--sorry', text]),
}

// Texts reach the scripts as arguments or variables, never as part of the script.
const macDialogs: Dialogs = {
  save: ({ title, filename }) =>
    first(
      appleScript(
        'POSIX path of (choose file name with prompt (item 1 of argv) default name (item 2 of argv))',
        [title, filename],
      ),
    ),
  openFiles: ({ title, filter }) =>
    appleScript(
      `set chosen to choose file with prompt (item 1 of argv) of type (rest of argv) with multiple selections allowed
       set paths to ""
       repeat with one in chosen
         set paths to paths & POSIX path of one & linefeed
       end repeat
       paths`,
      [title, ...filter.extensions],
    ),
  openDirectory: ({ title }) =>
    first(appleScript('POSIX path of (choose folder with prompt (item 1 of argv))', [title])),
  tell: (text) => appleScript('display dialog (item 1 of argv) buttons {"OK"} with icon caution', [text]),
}

const windowsDialogs: Dialogs = {
  save: ({ title, filename, filter }) =>
    first(
      powerShell(
        `$d = New-Object System.Windows.Forms.SaveFileDialog
         $d.Title = $env:TITLE; $d.FileName = $env:NAME; $d.Filter = $env:FILTER
         if ($d.ShowDialog($front) -eq 'OK') { $d.FileName }`,
        { TITLE: title, NAME: filename, FILTER: `${filter.name}|*.${filter.extension}` },
      ),
    ),
  openFiles: ({ title, filter }) =>
    powerShell(
      `$d = New-Object System.Windows.Forms.OpenFileDialog
       $d.Title = $env:TITLE; $d.Multiselect = $true; $d.Filter = $env:FILTER
       if ($d.ShowDialog($front) -eq 'OK') { $d.FileNames }`,
      {
        TITLE: title,
        FILTER: `${filter.name}|${filter.extensions.map((extension) => `*.${extension}`).join(';')}`,
      },
    ),
  openDirectory: ({ title }) =>
    first(
      powerShell(
        `$d = New-Object System.Windows.Forms.FolderBrowserDialog
         $d.Description = $env:TITLE; $d.ShowNewFolderButton = $true
         if ($d.ShowDialog($front) -eq 'OK') { $d.SelectedPath }`,
        { TITLE: title },
      ),
    ),
  tell: (text) =>
    powerShell("[void][System.Windows.Forms.MessageBox]::Show($front, $env:TEXT, 'Tembrolin')", {
      TEXT: text,
    }),
}

async function withoutDialog<Nothing>(nothing: Nothing): Promise<Nothing> {
  console.error('Files need a system dialog: please install zenity or kdialog.')
  return nothing
}
const missing: Dialogs = {
  save: () => withoutDialog(null),
  openDirectory: () => withoutDialog(null),
  openFiles: () => withoutDialog([]),
  tell: async () => {},
}

const appleScript = (script: string, args: string[]) =>
  run('osascript', ['-e', `on run argv\n${script}\nend run`, ...args])

// Windows opens what belongs to no window behind the full screen.
const powerShell = (script: string, variables: Record<string, string>) =>
  run(
    'powershell',
    [
      '-NoProfile',
      '-STA',
      '-Command',
      `Add-Type -AssemblyName System.Windows.Forms
       [Console]::OutputEncoding = [Text.Encoding]::UTF8
       $front = New-Object System.Windows.Forms.Form -Property @{ TopMost = $true }
       ${script}`,
    ],
    variables,
  )

let open: ChildProcess | undefined

/** As if the child had closed it. After a double press on its button, its answer is still on its way. */
export async function closeDialog(): Promise<void> {
  const dialog = open
  await setTimeout(500)
  dialog?.kill()
}

/** The lines that a dialog prints; none when it was closed without a choice. One is open at a time. */
function run(command: string, args: string[], variables: Record<string, string> = {}): Promise<string[]> {
  open?.kill()
  return new Promise((resolve) => {
    const options = { env: { ...process.env, ...variables }, maxBuffer: 1 << 24 }
    open = execFile(command, args, options, (error, output) =>
      resolve(error ? [] : output.split(/\r?\n/).filter(Boolean)),
    )
  })
}

const first = async (lines: Promise<string[]>) => (await lines)[0] ?? null

function installed(command: string): boolean {
  return (process.env['PATH'] ?? '').split(delimiter).some((folder) => {
    try {
      accessSync(join(folder, command), constants.X_OK)
      return true
    } catch {
      return false
    }
  })
}
