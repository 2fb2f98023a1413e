import { setup } from 'vorla-web/activity/activity'

setup()
