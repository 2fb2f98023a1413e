/** Reads a QR code with the camera and gives its text. */
export const scanQRCode = async (onText?: (text: string) => void, onCancel?: () => void): Promise<void> =>
  (await import('./qrcode/scanner')).scan(onText, onCancel)

export const cancelScan = async (): Promise<void> => (await import('./qrcode/scanner')).cancel()
