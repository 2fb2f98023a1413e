/** The languages that Tembrolin speaks: each with its own name and, as the key of the host's texts, the English one. */
export const languages = [
  ['en', 'English', 'English'],
  ['es', 'Español', 'Spanish'],
  ['fr', 'Français', 'French'],
  ['de', 'Deutsch', 'German'],
  ['pt', 'Português', 'Portuguese'],
  ['ar', 'عربي', 'Arabic'],
  ['ja', '日本語', 'Japanese'],
  ['pl', 'Polski', 'Polish'],
  ['ibo', 'Igbo', 'Igbo'],
  ['yor', 'Yorùbá', 'Yoruba'],
] as const
