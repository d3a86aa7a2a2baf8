// Runs the services and the app with live reload: in a browser here, or on a phone in the same network.
import { install, tryRun } from './project.mjs';

await install();
await Promise.race([
  tryRun('node --watch backend/main.ts', { env: { PORT: '8080', WEB_DIR: 'none' } }),
  tryRun('expo start'),
]);
process.exit();
