/** A phone runs the app once: nobody else writes into its store. */
export const beginPage = (): void => {};

export const onOtherUser = (_onChange: () => void): void => {};
