interface Details {
  /** What is wrong with each field. */
  messages?: Record<string, string[]>;
  /** The stored values, if another phone has changed them since this user loaded them. */
  stored?: object;
}

/** An error that is sent to the caller. The message is a sentence for the user. */
export class ApiError extends Error {
  constructor(
    readonly statusCode: number,
    override readonly name: string,
    message: string,
    readonly details?: Details,
  ) {
    super(message);
  }
}

export const invalid = (message: string, details?: Details) => new ApiError(422, 'ValidationError', message, details);

/** Like `invalid`, for errors that the app has to recognise by name, and not only show to the user. */
export const invalidAs = (name: 'TooManyTriesError' | 'InviteCodeError', message: string) =>
  new ApiError(422, name, message);

export const forbidden = (message = 'You are not allowed to do this') => new ApiError(403, 'ForbiddenError', message);

export const notFound = (what: string) => new ApiError(404, 'NotFoundError', `${what} was not found`);

export const unreadable = () => invalid('This form could not be read');

export const tooLarge = () => new ApiError(413, 'TooLargeError', 'This is too large to be sent');

/** The token is missing or unknown: the app asks the user to sign in again. */
export const unauthorized = (message = 'Please sign in again') => new ApiError(401, 'UnauthorizedError', message);

/** The body of every error reply. It never contains the cause of an unexpected error. */
export const errorBody = ({ statusCode, name, message, details }: ApiError) => ({
  error: { name, message, statusCode, ...(details && { details }) },
});
