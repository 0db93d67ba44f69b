import type { MessageData } from './pushMessages';

// The browser version gets no push messages, like a phone whose user has refused them.

export const isPushPermitted = async (): Promise<boolean> => false;

export const askForPush = async (): Promise<void> => {};

export const readPushToken = async (): Promise<string> => '';

export const onNotificationTap = async (_answer: (data: MessageData) => void): Promise<void> => {};
