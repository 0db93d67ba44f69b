/** A phone runs the app only once, so nothing else writes to its storage. */
export const beginPage = (): void => {};

export const onOtherUser = (_onChange: () => void): void => {};
