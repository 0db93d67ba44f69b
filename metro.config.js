const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The settings are compiled into the code: what was built with others must not come out of the cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());

// A browser without a barcode reader of its own gets one.
config.resolver.assetExts.push('wasm');

// A phone runs a file of code when it is first used, and so shows the title sooner. In a browser the page has shown it by
// then (public/index.html): what runs beneath the title need not run when the next screen is due.
config.transformer.getTransformOptions = async (_entryFiles, { platform }) => ({
  transform: { experimentalImportSupport: true, inlineRequires: platform !== 'web' },
});

module.exports = config;
