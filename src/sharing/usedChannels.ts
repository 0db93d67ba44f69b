import type { ShareRecipient } from '@/services/shares';

/** A way by which a person has been reached since the screen was opened. */
export interface UsedChannel {
  /** By WhatsApp. */
  phone?: string;
  /** By text message. */
  number?: string;
  email?: string;
}

export interface ChannelMarks {
  whatsappApplied: boolean;
  messageApplied: boolean;
  emailApplied: boolean;
}

/** Phone numbers may be strings or numbers. */
const isSame = (used?: string, own?: string) => Boolean(own) && String(used) === String(own);

export const marksOf = ({ phone, email }: Partial<ShareRecipient>, used: readonly UsedChannel[]): ChannelMarks => ({
  whatsappApplied: used.some((channel) => isSame(channel.phone, phone)),
  messageApplied: used.some((channel) => isSame(channel.number, phone)),
  emailApplied: used.some((channel) => isSame(channel.email, email)),
});

/** The channels by which the backend notifies a person. */
export const channelsOf = ({ phone, email }: ShareRecipient): UsedChannel[] => [
  ...(phone ? [{ number: phone }] : []),
  ...(email ? [{ email }] : []),
];
