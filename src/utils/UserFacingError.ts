/** An error whose message is shown to the user. The messages of all other errors are for developers. */
export class UserFacingError extends Error {}
