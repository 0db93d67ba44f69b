export interface SharedText {
  title: string;
  message: string;
  subject: string;
  /** Data addresses of the pictures that go along. */
  pictures?: string[];
}

export interface ShareOutcome {
  /** The text went out, as far as the device tells. */
  success: boolean;
  /** There was no list of apps: the text lies on the clipboard. */
  isCopied?: boolean;
}
