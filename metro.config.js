const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Settings are compiled into the files, so a build with others must not meet them in the cache.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);

/**
 * The web build puts what several screens share into one common chunk and would load it before the app starts. The
 * first screen needs none of it: the entry goes first, and the common chunk follows while that screen is up.
 */
const letEntryGoFirst = (artifacts) => {
  const isCommon = ({ filename }) => filename.includes('/__common-');
  const common = artifacts.find(isCommon);
  const entry = artifacts.find(({ metadata }) => metadata.requires?.includes(common?.filename));
  if (!entry) return;
  entry.metadata.requires = entry.metadata.requires.filter((name) => name !== common.filename);
  common.metadata.requires = [...common.metadata.requires, entry.filename];
};

const serialize = config.serializer.customSerializer;
config.serializer.customSerializer = Object.assign(async (...build) => {
  const bundle = await serialize(...build);
  if (bundle.artifacts) letEntryGoFirst(bundle.artifacts);
  return bundle;
}, serialize);

module.exports = config;
