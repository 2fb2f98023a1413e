// The first row that matches names the system.
const systems: [name: string, pattern: RegExp][] = [
  ['Windows 10', /Windows 10.0|Windows NT 10.0/],
  ['Windows 8.1', /Windows 8.1|Windows NT 6.3/],
  ['Windows 8', /Windows 8|Windows NT 6.2/],
  ['Windows 7', /Windows 7|Windows NT 6.1/],
  ['Windows Vista', /Windows NT 6.0/],
  ['Windows Server 2003', /Windows NT 5.2/],
  ['Windows XP', /Windows NT 5.1|Windows XP/],
  ['Windows 2000', /Windows NT 5.0|Windows 2000/],
  ['Windows ME', /Win 9x 4.90|Windows ME/],
  ['Windows 98', /Windows 98|Win98/],
  ['Windows 95', /Windows 95|Win95|Windows_95/],
  ['Windows NT 4.0', /Windows NT 4.0|WinNT4.0|WinNT|Windows NT/],
  ['Windows CE', /Windows CE/],
  ['Windows 3.11', /Win16/],
  ['Android', /Android/],
  ['Open BSD', /OpenBSD/],
  ['Sun OS', /SunOS/],
  ['Chrome OS', /CrOS/],
  ['Linux', /Linux|X11(?!.*CrOS)/],
  ['iOS', /iPhone|iPad|iPod/],
  ['Mac OS X', /Mac OS X/],
  ['Mac OS', /MacPPC|MacIntel|Mac_PowerPC|Macintosh/],
  ['QNX', /QNX/],
  ['UNIX', /UNIX/],
  ['BeOS', /BeOS/],
  ['OS/2', /OS\/2/],
  ['Search Bot', /nuhk|Googlebot|Yammybot|Openbot|Slurp|MSNBot|Ask Jeeves\/Teoma|ia_archiver/],
]

export const systemName = (userAgent: string): string | undefined =>
  systems.find(([, pattern]) => pattern.test(userAgent))?.[0]

export const isMobileDevice = (userAgent: string): boolean =>
  /Mobile|mini|Fennec|Android|iPad|iPod|iPhone/.test(userAgent)

export interface Acceleration {
  x?: number
  y?: number
  z?: number
}
interface Accelerometer extends Acceleration, EventTarget {
  start(): void
  stop(): void
}
interface AccelerometerOptions {
  frequency: number
  /** With "screen", x and y stay to the right and upwards however the device is held. */
  referenceFrame?: 'device' | 'screen'
}

type AccelerometerClass = new (options: AccelerometerOptions) => Accelerometer
const accelerometer = () => (window as { Accelerometer?: AccelerometerClass }).Accelerometer

/** Not everywhere: pages that come without encryption may not. */
export const canFeelMovement = (): boolean => !!accelerometer()

/** Tells how the device moves and how it is held, if it can feel that; the function that it gives ends it. */
export function watchAcceleration(
  options: AccelerometerOptions,
  onReading: (acceleration: Acceleration) => void,
): () => void {
  const Accelerometer = accelerometer()
  if (!Accelerometer) return () => {}
  const sensor = new Accelerometer(options)
  sensor.addEventListener('reading', () => onReading(sensor))
  sensor.addEventListener('error', () => console.log('This device feels no movement'))
  sensor.start()
  return () => sensor.stop()
}
