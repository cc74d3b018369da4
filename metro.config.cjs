const path = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
const image = path.join(__dirname, 'src/device/Image.web.tsx');
const parts = path.join(__dirname, 'src/device/navigationParts.web.ts');
const stillAnimated = path.join(__dirname, 'src/device/stillAnimated.web.tsx');
const asyncParts = path.join(__dirname, 'src/device/asyncParts.web.ts');

/**
 * What the browser does without: a heavier image view, lists that nobody animates as a whole, headers nobody sees,
 * tabs that could move, addresses read by a library, and streams.
 */
config.resolver.resolveRequest = (context, name, platform) => {
  if (platform !== 'web') return context.resolveRequest(context, name, platform);
  if (/\/Animated(Flat|Section)List$/.test(name)) return { type: 'empty' };
  const from = context.originModulePath;
  if (/\/(@react-navigation|react-native-screens)\//.test(from)) {
    if (/\/exports\/Animated$/.test(name)) return context.resolveRequest(context, stillAnimated, platform);
    if (/^\.\/(StaticNavigation|get(PathFromState|StateFromPath))\.js$/.test(name))
      return context.resolveRequest(context, parts, platform);
  }
  if (name === 'tslib' && from.includes('/rxjs/')) return context.resolveRequest(context, asyncParts, platform);
  if (name === 'color' || /^\.\/Header\/Header(BackButton)?\.js$/.test(name))
    return context.resolveRequest(context, parts, platform);
  return context.resolveRequest(context, name === 'expo-image' ? image : name, platform);
};

// Packages that still come in an old form for old browsers have a shorter one beside it.
const { unstable_conditionsByPlatform: conditions } = config.resolver;
config.resolver.unstable_conditionsByPlatform = { ...conditions, web: [...(conditions.web ?? []), 'es2015'] };

module.exports = config;
