import type { FastifyReply, FastifyRequest } from 'fastify';

const localAddress = /^(::1$|(::ffff:)?127\.)/;
const localHost = /^(localhost|127(\.\d+){3}|\[::1\])(:\d+)?$/i;
const localPage = /^https?:\/\/(localhost|127(\.\d+){3}|\[::1\])(:\d+)?$/;

/** What proxies, tunnels and content networks add to the requests that they pass on. */
const forwarded =
  /forward|proxy|real-ip|client-ip|^via$|^x-(original|envoy|arr|azure|appengine|amzn?|cloud)-|^(cdn|cf|fly|fastly|ngrok|tailscale|akamai)-/;

/**
 * The caller sits at this very machine: no proxy or tunnel speaks for somebody else, and no page of somebody else asks
 * from a browser here. Older proxies give themselves away by the version of their requests alone.
 */
export const isOnThisMachine = ({ socket, headers, raw }: FastifyRequest): boolean =>
  localAddress.test(socket.remoteAddress ?? '') &&
  localHost.test(headers.host ?? '') &&
  localPage.test(headers.origin ?? 'http://localhost') &&
  raw.httpVersion !== '1.0' &&
  !Object.keys(headers).some((name) => forwarded.test(name));

/** Whose tries are counted together. In the newer address system a caller has a whole network to himself. */
export const callerOf = ({ ip }: FastifyRequest): string =>
  ip.includes('.') ? ip.replace('::ffff:', '') : ip.split('::')[0].split(':').slice(0, 4).join(':');

/**
 * Acts once the answer has been sent, or nobody waits for it any more. One that comes behind others in its connection is not
 * told that this has gone, which is why the connection is asked, too: the latest first, so that nothing begins any more that
 * has waited.
 */
export const whenDone = ({ socket }: FastifyRequest, { raw }: FastifyReply, act: () => void): void => {
  const end = () => {
    raw.off('close', end);
    socket.off('close', end);
    act();
  };
  raw.once('close', end);
  socket.setMaxListeners(0).prependOnceListener('close', end);
};
