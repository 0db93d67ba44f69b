/** An error whose message is a sentence for the user. Other errors are about the code, and nobody is shown them. */
export class Failure extends Error {}
