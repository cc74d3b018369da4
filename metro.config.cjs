const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

/**
 * Packages whose main file brings far more than the app uses, and the file that brings just that.
 * Whatever else is imported from them comes as undefined: add it to that file.
 */
const slim = {
  graphql: path.resolve(__dirname, 'src/cloud/slim/graphql.ts'),
  rxjs: path.resolve(__dirname, 'src/cloud/slim/rxjs.ts'),
  '@apollo/client/react': path.resolve(__dirname, 'src/cloud/slim/hooks.ts'),
  color: path.resolve(__dirname, 'src/navigation/slim/color.ts'),
};

const config = getDefaultConfig(__dirname);
config.resolver.resolveRequest = (context, name, platform) =>
  Object.hasOwn(slim, name)
    ? { type: 'sourceFile', filePath: slim[name] }
    : context.resolveRequest(context, name, platform);

module.exports = config;
