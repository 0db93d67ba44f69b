import type { FastifyRequest } from 'fastify';

/** The address under which the caller reached this server. */
export const originOf = ({ protocol, host }: FastifyRequest): string => `${protocol}://${host}`;

// A picture uploaded today is to be seen tomorrow too, when the backend listens on another port, or from a phone that
// knows this machine by another name. So the books keep the addresses of stored files without their host.

export const withoutHost = (request: FastifyRequest, json: string): string =>
  json.replaceAll(`"${originOf(request)}/files/`, '"/files/');

export const withHost = (request: FastifyRequest, json: string): string =>
  json.replaceAll('"/files/', `"${originOf(request)}/files/`);
