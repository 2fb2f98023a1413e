import { isModelLoaded, modelConfig } from './films/people'
import { detectPlatform } from './films/platform'

/** For the console of whoever looks into films that become no figures. */
const StickmanActivityDebug = {
  getPlatformInfo: () => detectPlatform(),
  getModelConfig: () => modelConfig,
  getCurrentModel: () => (isModelLoaded() ? modelConfig.architecture : null),
  isModelLoaded,
}
Object.assign(window, { StickmanActivityDebug })
