// Measures how fast the app is on a slow phone, compared with a nearly empty app. Succeeds even if results are bad.
import { chromium } from './chromium.mjs';
import { exportWeb, install, tryRun } from './project.mjs';

await install();
const chromiumPath = await chromium();
if (!chromiumPath) {
  console.error('Install Chromium, or name its program in CHROMIUM.');
  process.exit(1);
}
const appBuild = await exportWeb('dist-bench');
const emptyBuild = appBuild.ok ? await exportWeb('dist-empty', {}, 'bench/empty') : appBuild;
if (!emptyBuild.ok) {
  console.error(emptyBuild.output);
  process.exit(1);
}
const { ok } = await tryRun('node bench/main.ts', { env: { CHROMIUM: chromiumPath } });
process.exitCode = ok ? 0 : 1;
