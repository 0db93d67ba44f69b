import type { FastifyReply, FastifyRequest } from 'fastify';

const localAddress = /^(::1$|(::ffff:)?127\.)/;
const localHost = /^(localhost|127(\.\d+){3}|\[::1\])(:\d+)?$/i;
const localPage = /^https?:\/\/(localhost|127(\.\d+){3}|\[::1\])(:\d+)?$/;

/** Headers that proxies, tunnels and CDNs add to the requests that they forward. */
const forwarded =
  /forward|proxy|real-ip|client-ip|^via$|^x-(original|envoy|arr|azure|appengine|amzn?|cloud)-|^(cdn|cf|fly|fastly|ngrok|tailscale|akamai)-/;

/**
 * Whether a program on this machine has sent the request. Excludes requests forwarded by a proxy or tunnel, and those
 * of other websites in a local browser. Some old proxies add no headers, but can be recognised by their HTTP 1.0.
 */
export const isOnThisMachine = ({ socket, headers, raw }: FastifyRequest): boolean =>
  localAddress.test(socket.remoteAddress ?? '') &&
  localHost.test(headers.host ?? '') &&
  localPage.test(headers.origin ?? 'http://localhost') &&
  raw.httpVersion !== '1.0' &&
  !Object.keys(headers).some((name) => forwarded.test(name));

/**
 * Identifies the caller when wrong tries are counted. For IPv6 this is the /64 network, as a caller can use any address
 * in it.
 */
export const callerOf = ({ ip }: FastifyRequest): string =>
  ip.includes('.') ? ip.replace('::ffff:', '') : ip.split('::')[0].split(':').slice(0, 4).join(':');

/** Calls `act` when the reply has been sent or the caller has hung up. */
export const whenDone = ({ socket }: FastifyRequest, { raw }: FastifyReply, act: () => void): void => {
  const end = () => {
    raw.off('close', end);
    socket.off('close', end);
    act();
  };
  raw.once('close', end);
  // A reply that waits behind others gets no event when their connection closes, so this listens to the connection too.
  // The latest request ends first: if an earlier one did, the queue would start a later one whose caller has gone.
  socket.setMaxListeners(0).prependOnceListener('close', end);
};
