/**
 * Sorts a device by its user agent, touch points, screen, cores and memory into flags that callers
 * can act on; the arguments default to the browser's own values.
 */
interface Device {
  userAgent: string
  maxTouchPoints: number
  hardwareConcurrency?: number
  deviceMemory?: number
}

/** What kind of device this is: weak ones look at fewer pictures of a film. */
export function detectPlatform(device: Device = navigator, { width, height } = screen) {
  const agent = device.userAgent.toLowerCase()
  const { hardwareConcurrency = null, deviceMemory = null } = device
  const touch = device.maxTouchPoints > 0
  // Android without "mobile" after it means a tablet, and so does any touch screen at least 768
  // wide.
  const isTablet = /ipad|android(?!.*mobile)/.test(agent) || (touch && width >= 768)
  const isPhone = /android|webos|iphone|ipad|ipod|blackberry|iemobile|opera mini/.test(agent) || touch
  // An unknown amount doesn't count as few; 2 does, 3 doesn't.
  const isFew = (amount: number | null) => amount !== null && amount <= 2
  return {
    isMobile: isPhone && !isTablet,
    isTablet,
    isDesktop: !isPhone && !isTablet,
    isLowEnd: isFew(hardwareConcurrency) || isFew(deviceMemory),
    isOlderDevice: /android [1-4]\.|cpu os [1-9]_/.test(agent),
    isIOS: /iphone|ipad|ipod/.test(agent),
    isAndroid: agent.includes('android'),
    hasSmallScreen: width <= 768 || height <= 768,
    deviceMemory,
    hardwareConcurrency,
  }
}
