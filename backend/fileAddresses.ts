import type { FastifyRequest } from 'fastify';

/** Scheme and host of the request, such as "http://192.168.1.5:8080". */
export const originOf = ({ protocol, host }: FastifyRequest): string => `${protocol}://${host}`;

// The database stores the URLs of uploaded files without their host, because the backend may run on another port later,
// and other phones may reach it by another name.

/** Matches the URL of an uploaded file in JSON. Texts typed by users never match, because JSON escapes their quotes. */
const fileAddress = /("(?:url|logoUrl|thumbnail)"\s*:\s*")((?:https?:\/\/[^/"]+)?)(?=\/files\/)/g;

const replaceHost = (json: string, former: string, host: string): string =>
  json.replace(fileAddress, (found, field: string, own: string) => (own === former ? field + host : found));

export const withoutHost = (request: FastifyRequest, json: string): string => replaceHost(json, originOf(request), '');

export const withHost = (request: FastifyRequest, json: string): string => replaceHost(json, '', originOf(request));
