/** Jest can't run `import()`; there it becomes a `require` that is a turn late. */
const importAsRequire = ({ template }) => {
  const later = template.expression('Promise.resolve().then(() => require(PATH))');
  return {
    visitor: {
      CallExpression(path) {
        if (path.node.callee.type === 'Import') path.replaceWith(later({ PATH: path.node.arguments[0] }));
      },
    },
  };
};

module.exports = api => {
  api.cache(true);
  return { presets: ['babel-preset-expo'], env: { test: { plugins: [importAsRequire] } } };
};
