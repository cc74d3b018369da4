const { readFileSync } = require('node:fs');

const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

const navigation = /\/(@react-navigation|react-native-screens)\//;
const parts = require.resolve('./src/device/standIns/navigationParts.web.ts');

/**
 * What the browser does without, or can do by itself: what is asked for, by whom where not everybody means the same, and
 * what comes in its place, or nothing. The first line that fits counts.
 */
const instead = [
  // A heavier image view, and one for headers that nobody sees.
  { name: /^expo-image$/, file: require.resolve('./src/device/standIns/Image.web.tsx') },
  { name: /\/exports\/Image$/, from: /\/NativeStackView\.js$/ },
  // Pages and labels that stay where they are.
  {
    name: /\/exports\/Animated$/,
    from: navigation,
    file: require.resolve('./src/device/standIns/stillAnimated.web.tsx'),
  },
  // Headers, addresses read by a library, all about colours, and a phone's own screens.
  {
    name: /^\.\/(StaticNavigation|validatePathConfig|get(PathFromState|StateFromPath))\.js$/,
    from: navigation,
    file: parts,
  },
  { name: /^\.\/Header\/Header(BackButton)?\.js$/, file: parts },
  { name: /^color$/, file: parts },
  { name: /^react-native-screens$/, from: /\/ScreenFallback\.js$/ },
  // Gradients that have to be measured, names of colours, and the styles of old browsers.
  { name: /^expo-linear-gradient$/, file: require.resolve('./src/device/standIns/LinearGradient.web.tsx') },
  { name: /^@react-native\/normalize-colors$/, file: require.resolve('./src/device/standIns/colours.web.ts') },
  { name: /\/modules\/prefixStyles$/, file: require.resolve('./src/device/standIns/prefixes.web.ts') },
  // Gestures come after the first page.
  {
    name: /^\.\/ResponderSystem$/,
    from: /\/index\.js$/,
    file: require.resolve('./src/device/standIns/gestures.web.ts'),
  },
  // Streams, schemas, answers shown in part, and what the record cache does for documents and values that the app doesn't have.
  { name: /^tslib$/, from: /\/rxjs\//, file: require.resolve('./src/device/standIns/asyncParts.web.ts') },
  { name: /^@apollo\/client\/masking$/, from: /\/core\/QueryManager\.js$/ },
  { name: /^\.\/(addDeferFragmentLabels|makeStreamInfoTrie|removeFragmentSpreads|StreamArrayState)\.js$/ },
  {
    name: /^(\.|\.\.\/internal)\/(coerceScalarFieldsToParsed|removeDirectivesFromDocument|getMemoryInternals)\.js$/,
    file: require.resolve('./src/device/standIns/cacheParts.web.ts'),
  },
  { name: /^graphql$/, file: require.resolve('./src/device/standIns/graphqlParts.web.ts') },
  {
    name: /\/(ast|kinds|inspect)\.mjs$/,
    from: /\/graphql\/language\/visitor\.mjs$/,
    file: require.resolve('./src/device/standIns/requestParts.web.ts'),
  },
  // What phones' own code needs.
  { name: /^expo$/, from: /\/src\/app\/entry\.tsx$/, file: require.resolve('./src/device/standIns/rootParts.web.ts') },
];

config.resolver.resolveRequest = (context, name, platform) => {
  const found =
    platform === 'web' &&
    instead.find((line) => line.name.test(name) && (!line.from || line.from.test(context.originModulePath)));
  if (found && !found.file) return { type: 'empty' };
  return context.resolveRequest(context, found ? found.file : name, platform);
};

const standIns = new Set(instead.flatMap(({ file }) => file ?? []));
const takesNames = /^\s*(?:import|export) (?!type )[^;'"]*\{([^}]*)\} from ['"]([^'"]+)['"]/gm;

/**
 * Whatever comes in the place of something else gives all that the app and its packages take from that by name. Builds
 * that keep what nobody uses have more that asks, and never runs.
 */
config.serializer.processModuleFilter = ({ path, dependencies, getSource }) => {
  if (!process.env.EXPO_UNSTABLE_TREE_SHAKING) return true;
  for (const { absolutePath, data } of dependencies.values()) {
    if (!standIns.has(absolutePath)) continue;
    const given = readFileSync(absolutePath, 'utf8')
      .match(/^export .*$/gm)
      .join();
    for (const [, names, from] of getSource().toString().matchAll(takesNames)) {
      const taken = names.split(',').map((name) => name.trim());
      const missing = taken.find(
        (name) => !/^(type |$)/.test(name) && !new RegExp(`\\b${name.split(' ')[0]}\\b`).test(given),
      );
      if (from === data.name && missing)
        throw new Error(`${path} takes "${missing}" from "${from}": ${absolutePath} has to give it`);
    }
  }
  return true;
};

// Packages that still come in an old form for old browsers have a shorter one beside it.
const { unstable_conditionsByPlatform: conditions } = config.resolver;
config.resolver.unstable_conditionsByPlatform = { ...conditions, web: [...(conditions.web ?? []), 'es2015'] };

module.exports = config;
