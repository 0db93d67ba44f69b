import type { FastifyRequest } from 'fastify';

/** The origin under which the caller has reached the backend. */
export const originOf = ({ protocol, host }: FastifyRequest): string => `${protocol}://${host}`;

// The database stores the URLs of uploaded files without their host. They have to work later too, when the backend
// listens on another port, and from a phone that knows this machine by another name.

/** A JSON field with the URL of a file. Texts typed by users never match, because JSON escapes the quotes in them. */
const fileAddress = /("(?:url|logoUrl|thumbnail)"\s*:\s*")((?:https?:\/\/[^/"]+)?)(?=\/files\/)/g;

const replaceHost = (json: string, former: string, host: string): string =>
  json.replace(fileAddress, (found, field: string, own: string) => (own === former ? field + host : found));

export const withoutHost = (request: FastifyRequest, json: string): string => replaceHost(json, originOf(request), '');

export const withHost = (request: FastifyRequest, json: string): string => replaceHost(json, '', originOf(request));
