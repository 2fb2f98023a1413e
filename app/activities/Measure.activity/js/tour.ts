import type { TourStep } from 'vorla-web/tour'

const zoom = '#zoom-button'
const picture = '#settings-button'
const tuning = '#tuning-palette-button'

/** A switch is there under one of two names. */
export const tour = (): TourStep[] => [
  { key: 'TutoExplain' },
  {
    element: '#time-domain-button, #freq-domain-button',
    key: 'TutoTimeFreq',
  },
  { element: '#zoomSettingsPalette', palette: zoom, key: 'TutoZoomSettings' },
  { element: '#play-button, #pause-button', key: 'TutoPlayPause' },
  { element: '#amplitudeSettings', palette: picture, key: 'TutoAmplitude' },
  {
    element: '#waveformInversionSettings',
    palette: picture,
    key: 'TutoWaveformInversion',
  },
  {
    element: '#triggeringEdgeSettings',
    palette: picture,
    key: 'TutoTriggeringEdge',
  },
  { key: 'TutoLoggingExplain' },
  { element: '#loggingPalette', palette: '#logging-interval-button', key: 'TutoLoggingInterval' },
  { element: '#record-off-button, #record-on-button', key: 'TutoStartStop' },
  { element: '#csv-export', palette: '#export-button', key: 'TutoExportLoggingCSV' },
  { element: '#pdf-export', palette: '#export-button', key: 'TutoExportLoggingPDF' },
  { key: 'TutoInstrumentExplain' },
  { element: '#instrumentPalette', palette: '#instrument-select-button', key: 'TutoInstrumentSelect' },
  {
    element: '#notePalette',
    palette: '#note-select-button',
    key: 'TutoNoteSelect',
  },
  { element: '#octavePalette', palette: '#octave-select-button', key: 'TutoOctaveSelect' },
  {
    element: '#harmonics-off-button, #harmonics-on-button',
    palette: tuning,
    key: 'TutoShowHarmonics',
  },
  { element: '#tuning-freq', palette: tuning, key: 'TutoTuningFreqInput' },
  {
    element: '#tuning-line-off-button, #tuning-line-on-button',
    palette: tuning,
    key: 'TutoTuningLine',
  },
  { element: '#stop-note-button, #play-note-button', palette: tuning, key: 'TutoPlayStopNote' },
  { element: '#capture-image-button', key: 'TutoCaptureWaveform' },
]
