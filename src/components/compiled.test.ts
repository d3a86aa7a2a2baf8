import { globSync } from 'node:fs';
import { transformFileSync } from '@babel/core';

/** These follow a finger: they are moved without being drawn anew, so they don't need the compiler. */
const known = ['src/components/SwipeRow.tsx', 'src/components/Zoom.tsx'];

test('the compiler leaves out no part that every page draws', () => {
  const leftOut = new Set<string>();
  for (const file of globSync('src/{components,forms}/**/*.tsx', { exclude: ['**/*.test.tsx'] })) {
    // A part that isn't compiled is drawn anew whenever something around it changes. Only this log tells.
    const logger = {
      logEvent: (_: unknown, { kind }: { kind: string }) => kind === 'CompileError' && leftOut.add(file),
    };
    transformFileSync(file, {
      configFile: false,
      code: false,
      parserOpts: { plugins: ['jsx', 'typescript'] },
      plugins: [['babel-plugin-react-compiler', { logger }]],
    });
  }
  expect([...leftOut].toSorted()).toEqual(known);
});
