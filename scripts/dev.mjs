// Runs the services and the app with live reload: in a browser here, or on a phone in the same network.
import { install, run } from './project.mjs';

await install();
await Promise.race([
  run('node --watch backend/main.ts', { env: { PORT: '8080', WEB_DIR: 'none' } }),
  run('expo start'),
]);
process.exit();
