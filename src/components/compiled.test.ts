import { globSync } from 'node:fs';
import { transformFileSync } from '@babel/core';

const known = [
  // these follow a finger: they are moved without being drawn anew
  'src/components/SwipeRow.tsx',
  'src/components/Zoom.tsx',
  // each insurance brings a hook of its own
  'src/screens/social/declaring/DeclarationPage.tsx',
];

test('the compiler leaves out nothing that pages draw', () => {
  const leftOut = new Set<string>();
  for (const file of globSync('src/**/*.tsx', { exclude: ['**/*.test.tsx'] })) {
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
