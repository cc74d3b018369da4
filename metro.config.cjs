const path = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
const image = path.join(__dirname, 'src/device/Image.web.tsx');
const parts = path.join(__dirname, 'src/device/navigationParts.web.ts');

/** What the browser does without: a lighter image view, lists that nobody animates as a whole, headers nobody sees. */
config.resolver.resolveRequest = (context, name, platform) => {
  if (platform !== 'web') return context.resolveRequest(context, name, platform);
  if (/\/Animated(Flat|Section)List$/.test(name)) return { type: 'empty' };
  if (name === 'color' || /^\.\/Header\/Header(BackButton)?\.js$/.test(name))
    return context.resolveRequest(context, parts, platform);
  return context.resolveRequest(context, name === 'expo-image' ? image : name, platform);
};

// Packages that still come in an old form for old browsers have a shorter one beside it.
const { unstable_conditionsByPlatform: conditions } = config.resolver;
config.resolver.unstable_conditionsByPlatform = { ...conditions, web: [...(conditions.web ?? []), 'es2015'] };

module.exports = config;
