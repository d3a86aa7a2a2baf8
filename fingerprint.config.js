/**
 * Phones take only updates that were made for their version: a hash of the native half and its settings. What a deployment
 * sets in its environment doesn't count, or an update from a machine where it is set otherwise would reach nobody.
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
