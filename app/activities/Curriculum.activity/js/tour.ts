import type { TourStep } from 'vorla-web/tour'
import type { View } from './places'

type Position = TourStep['position']
const step = (key: string, element?: string, position: Position = 'bottom'): TourStep => ({
  key,
  ...(element && { element, position }),
})

const rewards = [step('TutoTrophyCard', '.trophy-card[id="0"]')]

const settings = [
  step('TutoSettingsCategoryCard', '.category-card[id="0"]', 'right'),
  step('TutoSettingsSkillCard', '.skill-card[id="0"]', 'right'),
  step('TutoSettingsEditButton', '#edit-button', 'right'),
  step('TutoSettingsDeleteButton', '#delete-button', 'right'),
  step('TutoSettingsNotationButton', '#notation-button'),
  step('TutoSettingsAddButton', '#add-button'),
]

const views: Partial<Record<View, TourStep[]>> = {
  'template-selection': [
    step('TutoExplain'),
    step('TutoTemplateSelection'),
    step('TutoTemplate', '.template[id="0"]'),
    step('TutoAddTemplate', '.add-template', 'left'),
  ],
  'categories-grid': [
    step('TutoExplain'),
    step('TutoCategoryCard', '.category-card[id="0"]', 'right'),
    step('TutoCategorySkills', '.category-card[id="0"] .category-skills'),
    step('TutoCategoryProgress', '.category-card[id="0"] .progress'),
    step('TutoCategorySearch', '.search-input'),
    step('TutoRewardsButton', '#rewards-button'),
    step('TutoSettingsButton', '#settings-button'),
    step('TutoExportButton', '#export-button'),
    step('TutoNetworkButton', '#network-button'),
  ],
  'skills-grid': [
    step('TutoSkillCard', '.skill-card[id="0"]', 'right'),
    step('TutoHomeButton', '#home-button'),
    step('TutoSkillSearch', '.search-input'),
  ],
  'skill-details': [
    step('TutoSkillUploads', '.skill-uploads', 'top'),
    step('TutoAcquireButton', '#acquire-button'),
    step('TutoUploadButton', '#upload-button'),
    step('TutoUploadedItem', '[id="0"] .uploaded-item', 'top'),
  ],
}

/** What is on view decides what there is to explain. */
export const tourOf = (view: View, o: { rewards: boolean; editing: boolean }): TourStep[] =>
  o.rewards ? rewards : o.editing && view.endsWith('grid') ? settings : (views[view] ?? [])
