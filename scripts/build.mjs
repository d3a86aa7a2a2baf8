// Exports for all three platforms: the browser version into dist, the phones' code and assets into dist-native.
import { exportWeb, install, tryRun } from './project.mjs';

await install();
const webBuild = await exportWeb('dist');
if (!webBuild.ok) console.error(webBuild.output);
const nativeBuild = await tryRun('expo export -p android -p ios --output-dir dist-native --source-maps', {
  env: { CI: '1', EXPO_OFFLINE: '1' },
});
process.exitCode = webBuild.ok && nativeBuild.ok ? 0 : 1;
