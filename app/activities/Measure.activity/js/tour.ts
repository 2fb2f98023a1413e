import type { TourStep } from 'vorla-web/tour'

/** A picture that moves shows what happens. */
const film = (name: string) => `tutorial_gifs/${name}_demo.gif`

const zoom = '#zoom-button'
const picture = '#settings-button'
const tuning = '#tuning-palette-button'

/** A switch is there under one of two names. */
export const tour = (): TourStep[] => [
  { key: 'TutoExplain' },
  {
    element: '#time-domain-button, #freq-domain-button',
    key: 'TutoTimeFreq',
    picture: film('time_freq_switch'),
  },
  { element: '#zoomSettingsPalette', palette: zoom, key: 'TutoZoomSettings', picture: film('zoom_settings') },
  { element: '#play-button, #pause-button', key: 'TutoPlayPause', picture: film('play_pause') },
  { element: '#amplitudeSettings', palette: picture, key: 'TutoAmplitude', picture: film('amplitude') },
  {
    element: '#waveformInversionSettings',
    palette: picture,
    key: 'TutoWaveformInversion',
    picture: film('waveform_invert'),
  },
  {
    element: '#triggeringEdgeSettings',
    palette: picture,
    key: 'TutoTriggeringEdge',
    picture: film('triggering_edge'),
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
    picture: film('select_note'),
  },
  { element: '#octavePalette', palette: '#octave-select-button', key: 'TutoOctaveSelect' },
  {
    element: '#harmonics-off-button, #harmonics-on-button',
    palette: tuning,
    key: 'TutoShowHarmonics',
    picture: film('show_harmonics'),
  },
  { element: '#tuning-freq', palette: tuning, key: 'TutoTuningFreqInput' },
  {
    element: '#tuning-line-off-button, #tuning-line-on-button',
    palette: tuning,
    key: 'TutoTuningLine',
    picture: film('show_tuning_line'),
  },
  { element: '#stop-note-button, #play-note-button', palette: tuning, key: 'TutoPlayStopNote' },
  { element: '#capture-image-button', key: 'TutoCaptureWaveform' },
]
