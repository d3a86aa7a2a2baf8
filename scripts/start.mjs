import { exportWeb, install, tryRun } from './project.mjs';

await install();
// Not into `dist`, which may be published: this build can simulate a face or fingerprint sensor.
const build = await exportWeb('dist-demo', { EXPO_PUBLIC_TEST_SENSOR: '1' });
if (!build.ok) {
  console.error(build.output);
  process.exit(1);
}
const { ok } = await tryRun('node backend/main.ts', { env: { WEB_DIR: 'dist-demo' } });
process.exitCode = ok ? 0 : 1;
