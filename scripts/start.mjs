import { exportWeb, install, run } from './project.mjs';

await install();
const built = await exportWeb('dist', { EXPO_PUBLIC_TEST_SENSOR: '1' });
if (!built.ok) {
  console.error(built.output);
  process.exit(1);
}
const { ok } = await run('node backend/main.ts');
process.exitCode = ok ? 0 : 1;
