/** The faces to choose from, and the one on the tab of each group. */
export const categories = [
  { id: 'happyEmojis', tab: '😄', emojis: [...'😁😂😃😅😆😉😊😋😌😍😎😏'] },
  { id: 'sadEmojis', tab: '😔', emojis: [...'😓😔😕😡😢😣😤😥😦😫😬😭'] },
  { id: 'otherEmojis', tab: '⋯', emojis: [...'😸😹😺😻😼🙅🙆🙇🙈🙉🙊🙋'] },
]
