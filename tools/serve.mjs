/*
 * Builds for production, then loads the built server; a static import would come before the build.
 */
import { build, checkNode, installPackages } from './prepare.mjs'

checkNode()
installPackages()
build('production')
await import('../build/server/main.js')
