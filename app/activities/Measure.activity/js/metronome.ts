// A worker, since the timers of a page become slow as soon as nobody looks at it.
self.onmessage = ({ data: milliseconds }: MessageEvent<number>) =>
  setInterval(() => self.postMessage(null), milliseconds)
