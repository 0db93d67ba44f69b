import { Refusal } from '@/services/refusal';

/** The reply, if there is any. A request that was answered with nothing has failed. */
export const present = <Reply>(reply: Reply): NonNullable<Reply> => {
  if (!reply) throw new Refusal();
  return reply;
};
