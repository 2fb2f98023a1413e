/*
 * Gives the stops of the guided tour in the order of the array. The opening stop has a key alone;
 * the others point at an element of the page and name a side of it.
 */
import type { TourStep } from 'vorla-web/tour'

/**
 * Each selector has to match an id in the page. They are plain strings, so the type check doesn't
 * notice when a button gets another id.
 */
export const tour: TourStep[] = [
  { key: 'Tutorial' },
  { element: '#network-button', position: 'bottom', key: 'Network' },
  { element: '#play-pause-button', position: 'bottom', key: 'PlayPause' },
  { element: '#speed-button', position: 'bottom', key: 'Speed' },
  { element: '#zoom-button', position: 'bottom', key: 'Zoom' },
  { element: '#minus-button', position: 'bottom', key: 'Remove' },
  { element: '#addStickman-button', position: 'bottom', key: 'AddStickman' },
  { element: '#stickman-canvas', position: 'top', key: 'JointColors' },
  { element: '#template-button', position: 'bottom', key: 'Templates' },
  { element: '#importJournal-button', position: 'bottom', key: 'ImportFromJournal' },
  { element: '#import-button', position: 'bottom', key: 'Import' },
  { element: '#export-button', position: 'bottom', key: 'Export' },
  { element: '#timeline', position: 'top', key: 'Timeline' },
  { element: '#add-button', position: 'top', key: 'AddFrame' },
  { element: '#fullscreen-button', position: 'bottom', key: 'FullScreen' },
]
