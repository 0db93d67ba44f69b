const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// These settings are compiled into the code, so the cache must not return code that was built with other settings.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());

// Otherwise `npm run dev` would read `.env` as soon as it changes, and the app would use the live backend.
config.resolver.blockList.push(/[/\\]\.env[.\w]*$/);

// The barcode reader for browsers that have none of their own.
config.resolver.assetExts.push('wasm');

// Phones run a module only when it is first used, which shows the title screen sooner. In a browser public/index.html
// already shows the title. Running all modules meanwhile makes the next screen open faster.
config.transformer.getTransformOptions = async (_entryFiles, { platform }) => ({
  transform: { experimentalImportSupport: true, inlineRequires: platform !== 'web' },
});

module.exports = config;
