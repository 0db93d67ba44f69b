/** A phone runs the app only once, so nothing else writes to its storage. */
export const beginPage = (): void => {};

export const onUserChangedElsewhere = (_onChange: () => void): void => {};
