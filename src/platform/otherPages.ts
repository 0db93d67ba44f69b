/** A phone runs the app once: nobody else writes into its store. */
export const onStoredElsewhere = (_onChange: (key: string) => void): void => {};
