const app = require('../../metro.config');

module.exports = {
  ...app,
  projectRoot: __dirname,
  watchFolders: [app.projectRoot],
  server: { ...app.server, unstable_serverRoot: __dirname },
};
