// Exports for all three platforms: the browser version into dist, the phones' code and assets into dist-native.
import { exportWeb, install, run } from './project.mjs';

await install();
const built = await exportWeb('dist');
if (!built.ok) console.error(built.output);
const native = await run('expo export -p android -p ios --output-dir dist-native --source-maps', {
  env: { CI: '1', EXPO_OFFLINE: '1' },
});
process.exitCode = built.ok && native.ok ? 0 : 1;
