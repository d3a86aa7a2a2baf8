import { existsSync } from 'node:fs';
import { discountCodes } from './accounts.ts';
import { DEMO_PASSWORD, demoAccounts } from './seedAccounts.ts';
import { createServer } from './server.ts';

const port = Number(process.env.PORT || 8080);
/** The folder of the exported app. With `npm run dev` there is none: Metro serves the app on a port of its own. */
const websiteFolder = process.env.WEB_DIR || 'dist';
const app = createServer({
  website: websiteFolder,
  log: line => console.log(line),
  testing: process.env.NODE_ENV !== 'production',
});

try {
  await app.listen({ port, host: '0.0.0.0' });
} catch (error) {
  const taken = error instanceof Error && 'code' in error && error.code === 'EADDRINUSE';
  console.error(taken ? `Port ${port} is in use. Choose another one: PORT=${port + 1} npm start` : error);
  process.exit(1);
}

const width = Math.max(...demoAccounts.map(({ id }) => id.length));
console.log(`
${existsSync(websiteFolder) ? 'myKTA' : 'Services'}  http://localhost:${port}

Sign in with the password ${DEMO_PASSWORD} as
${demoAccounts.map(({ id, name, about }) => `  ${id.padEnd(width)}  ${name}, ${about}`).join('\n')}
Staff tick "Cán bộ / Đại lý". Discount codes: ${discountCodes.join(', ')}. One-time codes appear here.
`);
