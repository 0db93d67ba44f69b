/** Builds both apps for the end-to-end tests, as `npm start` serves them. */
import { buildPartyWeb, buildWeb } from '../../tools/buildWeb.mjs';

await buildWeb();
await buildPartyWeb();
