import type { FastifyRequest } from 'fastify';

/** The address under which the caller reached this server. */
export const originOf = ({ protocol, host }: FastifyRequest): string => `${protocol}://${host}`;

// A picture uploaded today is to be seen tomorrow too, when the backend listens on another port, or from a phone that
// knows this machine by another name. So the books keep the addresses of stored files without their host.

/** A field that holds such an address. Within what people write, the quotes around its name would be escaped. */
const fileAddress = /("(?:url|logoUrl|thumbnail)"\s*:\s*")((?:https?:\/\/[^/"]+)?)(?=\/files\/)/g;

const replaceHost = (json: string, former: string, host: string): string =>
  json.replace(fileAddress, (found, field: string, own: string) => (own === former ? field + host : found));

export const withoutHost = (request: FastifyRequest, json: string): string => replaceHost(json, originOf(request), '');

export const withHost = (request: FastifyRequest, json: string): string => replaceHost(json, '', originOf(request));
