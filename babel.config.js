/** Jest can't run `import()`: in tests it becomes a `require` inside a promise. */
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
