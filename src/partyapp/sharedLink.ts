import { DEEPLINK_URL } from '@/resources/environment';

const kinds = ['shared-voucher', 'shared-party-statement'] as const;

export interface SharedLink {
  kind: (typeof kinds)[number];
  shareStatusId: string;
}

/**
 * Reads which shared voucher or statement a link leads to. Anybody could forge such a link, so only a plain id is
 * accepted.
 */
export const readSharedLink = (link: string | null): SharedLink | undefined => {
  if (!DEEPLINK_URL || !link?.startsWith(DEEPLINK_URL)) return undefined;
  const [name, shareStatusId = ''] = link.slice(DEEPLINK_URL.length).split(/[/?#]/);
  const kind = kinds.find((known) => known === name);
  return kind && /^[a-z\d-]+$/i.test(shareStatusId) ? { kind, shareStatusId } : undefined;
};
