const { join } = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')

/** This page is made of the app's own parts. */
const config = getDefaultConfig(__dirname)
config.watchFolders = [join(__dirname, '../..')]
config.resolver.assetExts = require('../../metro.config.cjs').resolver.assetExts

module.exports = config
