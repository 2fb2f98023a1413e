/*
 * Holds a guided tour for each of the three screens: the list, a single planet and the row of
 * positions.
 */
import type { TourStep } from 'vorla-web/tour'

/**
 * The type demands a tour under each of the three names and allows no others. A step without an
 * element stands for the screen as a whole; the rest need their id to be present on the screen
 * they belong to.
 */
export const tours: Record<'list' | 'planet' | 'positions', TourStep[]> = {
  list: [
    { key: 'TutoExplain' },
    { element: '#planet-Mercury', position: 'right', key: ['TutoPlanetImage', 'TutoPlanetImageContent'] },
    { element: '#position-button', position: 'bottom', key: 'TutoPositionButton' },
  ],
  planet: [
    { key: 'TutoExploreOverview' },
    { element: '#info-button', position: 'bottom', key: 'TutoInfoButton' },
    { element: '#rotation-button', position: 'bottom', key: 'TutoRotateButton' },
    { element: '#image-button', position: 'bottom', key: 'TutoImageButton' },
    { element: '#planet-info', position: 'right', key: 'TutoPlanetInfo' },
    { element: '#planet-display', position: 'left', key: 'TutoPlanetDisplay' },
  ],
  positions: [
    { key: 'TutoPositionOverview' },
    { element: '#planet-pos', position: 'top', key: 'TutoPlanetPosition' },
    { element: '#list-button', position: 'bottom', key: 'TutoListButton' },
  ],
}
