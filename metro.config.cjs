const path = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
const image = path.join(__dirname, 'src/device/Image.web.tsx');

/** What the browser does without: a lighter image view, and lists that nobody animates as a whole. */
config.resolver.resolveRequest = (context, name, platform) => {
  if (platform === 'web' && /\/Animated(Flat|Section)List$/.test(name)) return { type: 'empty' };
  return context.resolveRequest(context, platform === 'web' && name === 'expo-image' ? image : name, platform);
};

module.exports = config;
