/**
 * Phones take only updates with their own `runtimeVersion`, a hash of the native code and its settings. What a
 * deployment sets in its environment is left out: an update from a machine with other values would reach nobody.
 */
module.exports = {
  fileHookTransform(source, contents) {
    if (source.id !== 'expoConfig') return contents;
    const config = JSON.parse(contents);
    delete config.updates;
    delete config.ios.bundleIdentifier;
    delete config.android.package;
    config.plugins = config.plugins.filter(([name]) => name !== '@sentry/react-native/expo');
    return JSON.stringify(config);
  },
};
