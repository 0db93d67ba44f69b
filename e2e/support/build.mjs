/** Builds what the journeys walk through: both apps, as `npm start` serves them. */
import { buildPartyWeb, buildWeb } from '../../tools/buildWeb.mjs';

await buildWeb();
await buildPartyWeb();
