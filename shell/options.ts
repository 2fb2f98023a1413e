import { randomUUID } from 'node:crypto'

export interface StartOptions {
  debug: boolean
  frameless: boolean
  /** The page to open, relative to the host page's folder. */
  address: string
}

export interface LaunchableActivity {
  id: string
  name: string
  directory: string
}

/**
 * Reads the command line. Only exact switches count, in any order. A launch of an unknown activity
 * opens the host page as usual.
 */
export function startOptions(
  args: readonly string[],
  activities: () => readonly LaunchableActivity[],
): StartOptions {
  const launched = args.includes('--launch') ? launchAddress(args, activities()) : null
  const markers = (args.includes('--init') ? '?rst=1' : '') + (args.includes('--logoff') ? '?rst=2' : '')
  return {
    debug: args.includes('--sdebug'),
    frameless: !args.includes('--window'),
    address: launched ?? `index.html${markers}`,
  }
}

/** The last `--launch` that names an activity wins. What follows an "&" goes on as further query keys. */
function launchAddress(args: readonly string[], activities: readonly LaunchableActivity[]): string | null {
  return args.reduce<string | null>((address, arg, at) => {
    const wanted = arg === '--launch' ? args[at + 1] : undefined
    const activity = activities.find(({ id }) => id === wanted?.split('&')[0])
    if (!activity) return address
    return `${activity.directory}/index.html?n=${encodeURIComponent(activity.name)}&a=${wanted}&aid=${randomUUID()}`
  }, null)
}
