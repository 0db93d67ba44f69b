export interface SharedText {
  title: string;
  message: string;
  subject: string;
  /** A picture that goes along, as `fetchPicture` has brought it. */
  picture?: string;
}

export interface ShareOutcome {
  /** The text went out, as far as the device tells. */
  success: boolean;
  /** There was no list of apps: the text lies on the clipboard. */
  isCopied?: boolean;
}
