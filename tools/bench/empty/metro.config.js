const { resolve } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// This app uses the packages of the project around it.
config.watchFolders = [resolve(__dirname, '../../../node_modules')];

module.exports = config;
