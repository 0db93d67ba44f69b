const { readFileSync } = require('node:fs');
const { join } = require('node:path');

const index = readFileSync(join(require.resolve('es-toolkit'), '../index.mjs'), 'utf8');
const exported = index.matchAll(/import { (\w+) } from "\.\/(.+)\.mjs"/g);
const homes = new Map([...exported].map(([, name, home]) => [name, home]));

/** Takes each function of es-toolkit from its own file: the bundler would otherwise pack all two hundred of them. */
const onlyUsedTools = ({ types }) => ({
  visitor: {
    ImportDeclaration(path) {
      const { specifiers, source } = path.node;
      if (source.value !== 'es-toolkit' || !specifiers.every(({ imported }) => homes.has(imported?.name))) return;
      path.replaceWithMultiple(
        specifiers.map((tool) =>
          types.importDeclaration([tool], types.stringLiteral(`es-toolkit/${homes.get(tool.imported.name)}`)),
        ),
      );
    },
  },
});

module.exports = (api) => {
  api.cache(true);
  return { presets: ['babel-preset-expo'], plugins: [onlyUsedTools] };
};
