/** `npm run dev`: the app with fast refresh on one port, the backend on another, restarted when its code changes. */
import { spawn } from 'node:child_process';
import { installPackages, quietExpo, root } from './prepare.mjs';

installPackages();

const backendPort = process.env.PORT ?? '8080';
const appPort = process.env.APP_PORT ?? '8081';
const backendAddress = `http://localhost:${backendPort}`;

const { CI: _ci, ...interactive } = quietExpo;
const children = [
  spawn(process.execPath, ['--watch', '--import', 'tsx', 'backend/main.ts'], {
    cwd: root,
    stdio: 'inherit',
    env: { ...process.env, PORT: backendPort },
  }),
  // Not started by `npx`, which Windows can only run in a shell, and a shell would not pass on the end.
  spawn(process.execPath, ['node_modules/expo/bin/cli', 'start', '--web', '--port', appPort], {
    cwd: root,
    stdio: 'inherit',
    env: {
      ...process.env,
      ...interactive,
      EXPO_PUBLIC_PAVORA_API_PRODUCTION: `${backendAddress}/api`,
      EXPO_PUBLIC_PAVORA_API_STAGING: `${backendAddress}/api`,
      EXPO_PUBLIC_PAVORA_API_TEST: `${backendAddress}/api`,
      EXPO_PUBLIC_PAVORA_SEARCH_URL: backendAddress,
      EXPO_PUBLIC_PAVORA_GEOCODER_URL: backendAddress,
    },
  }),
];

const stopAll = () => children.forEach((child) => child.kill());
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, stopAll);
children.forEach((child) => child.on('exit', stopAll));
