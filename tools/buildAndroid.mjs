/** Compiles the Android app to Hermes bytecode, like a release build. `e2e/phone.spec.ts` runs it. */
import { readFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { buildHermesBundleAsync } from '@expo/metro-config/build/serializer/exportHermes.js';
import { buildOnce } from './buildOnce.mjs';
import { quietExpo, root, runQuietlyOrStop } from './prepare.mjs';

/** A placeholder, which `e2e/support/phone/phone.ts` replaces with the URL of the backend that it runs against. */
const env = { EXPO_PUBLIC_PAVORA_API_PRODUCTION: 'http://backend.invalid/api' };

await buildOnce('android', env, async (folder) => {
  const bundle = join(folder, 'index.android.bundle');
  const kind = ['--platform', 'android', '--dev', 'false', '--minify', 'false', '--entry-file', 'index.ts'];
  // Relative, because Windows would divide the path of a project in "C:\Users\Asha Rao".
  const file = relative(root, bundle);
  const output = ['--bundle-output', file, '--sourcemap-output', `${file}.map`];
  runQuietlyOrStop('npx', ['expo', 'export:embed', ...kind, ...output], { ...quietExpo, ...env });
  await buildHermesBundleAsync({
    projectRoot: root,
    filename: bundle,
    code: readFileSync(bundle, 'utf8'),
    minify: true,
  });
});
