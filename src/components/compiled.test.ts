import { globSync } from 'node:fs';
import { transformFileSync } from '@babel/core';

const known = [
  // what follows a finger is moved without being drawn
  'src/components/SwipeRow.tsx',
  'src/components/Zoom.tsx',
  // what is declared for brings a hook of its own
  'src/screens/social/declaring/DeclarationPage.tsx',
];

test('the compiler leaves out nothing that pages draw', () => {
  const leftOut = new Set<string>();
  for (const file of globSync('src/**/*.tsx', { exclude: ['**/*.test.tsx'] })) {
    // Without it, a part is drawn anew whenever something around it changes: it says so here only.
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
