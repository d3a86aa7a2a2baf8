// Runs all checks in parallel. Prints the output of those that fail; the last line counts what passed and failed.
// `npm test e2e/start.test.ts e2e/cart.test.ts` runs only these journeys.
import { availableParallelism } from 'node:os';
import { chromium } from './chromium.mjs';
import { exportWeb, install, tryRun } from './project.mjs';

await install();

const quietly = command => tryRun(command, { quiet: true });

/** Runs the end-to-end tests in a real browser, against the stand-in services. */
async function journeys(files = ['e2e/**/*.test.ts']) {
  const browser = await chromium();
  if (!browser)
    return { ok: false, output: 'The journeys need Chromium: install it, or name its program in CHROMIUM.' };
  const build = await exportWeb('dist-test', {
    EXPO_PUBLIC_SPLASH_MS: '0',
    EXPO_PUBLIC_TEST_SENSOR: '1',
    EXPO_PUBLIC_GALLERY: '1',
  });
  if (!build.ok) return build;
  // Each file has its own browser and server, which keep about two processors busy.
  const atOnce = Math.max(1, Math.floor(availableParallelism() / 2));
  return tryRun(
    `node --test --test-timeout=240000 --test-concurrency=${atOnce} ${files.map(file => `"${file}"`).join(' ')}`,
    {
      quiet: true,
      env: { CHROMIUM: browser, WEB_DIR: 'dist-test' },
    },
  );
}

const named = process.argv.slice(2);
if (named.length) {
  const { ok, output } = await journeys(named);
  console.log(output);
  process.exit(ok ? 0 : 1);
}

const checks = {
  types: quietly('tsc --noEmit'),
  lint: quietly('oxlint --type-aware --deny-warnings'),
  format: quietly('oxfmt --check'),
  units: quietly('jest'),
  services: quietly('node --test --test-timeout=60000 "backend/**/*.test.ts"'),
  journeys: journeys(),
};

/** Counts passed or failed tests in lines such as "Tests: 1 failed, 20 passed, 21 total", "# pass 20" or "# fail 1". */
const count = (output, jest, node) =>
  [...output.matchAll(new RegExp(`^(?:Tests:.*?(\\d+) ${jest}|[#ℹ] ${node} (\\d+))`, 'gm'))].reduce(
    (sum, [, one, other]) => sum + Number(one ?? other),
    0,
  );

let passed = 0;
let failed = 0;
for (const [name, check] of Object.entries(checks)) {
  const { ok, output } = await check;
  const passedTestCount = count(output, 'passed', 'pass');
  const failedTestCount = count(output, 'failed', 'fail');
  passed += passedTestCount || (ok ? 1 : 0);
  failed += failedTestCount || (ok ? 0 : 1);
  console.log(`${ok ? 'ok    ' : 'FAILED'} ${name}${passedTestCount ? `, ${passedTestCount} tests` : ''}`);
  if (!ok) console.log(output);
}
console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;
