/** Builds what the journeys walk through: the main app, as `npm start` serves it, and the party app. */
import { buildWeb } from '../../tools/buildWeb.mjs';

await buildWeb();
await buildWeb({ name: 'web-party', env: { EXPO_PUBLIC_PAVORA_VARIANT: 'RELEASE_PRODUCTION_PARTY' } });
