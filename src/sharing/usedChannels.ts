import type { ShareRecipient } from '@/services/shares';

/** A way in which a person has been contacted since the screen was opened. */
export interface UsedChannel {
  /** The phone number, if WhatsApp was used. */
  phone?: string;
  /** The phone number, if a text message was sent. */
  number?: string;
  email?: string;
}

export interface ChannelMarks {
  whatsappApplied: boolean;
  messageApplied: boolean;
  emailApplied: boolean;
}

/** Phone numbers may be strings or numbers, so they are compared as strings. */
const isSame = (used?: string, own?: string) => Boolean(own) && String(used) === String(own);

export const marksOf = ({ phone, email }: Partial<ShareRecipient>, used: readonly UsedChannel[]): ChannelMarks => ({
  whatsappApplied: used.some((channel) => isSame(channel.phone, phone)),
  messageApplied: used.some((channel) => isSame(channel.number, phone)),
  emailApplied: used.some((channel) => isSame(channel.email, email)),
});

/** The channels by which a person is to be notified: text message, email or both. */
export const channelsOf = ({ phone, email }: ShareRecipient): UsedChannel[] => [
  ...(phone ? [{ number: phone }] : []),
  ...(email ? [{ email }] : []),
];
