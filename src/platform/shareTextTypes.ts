export interface SharedText {
  title: string;
  message: string;
  subject: string;
  /** Shared along with the text. Comes from `fetchPicture`. */
  picture?: string;
}

export interface ShareOutcome {
  /** Whether the text was sent, as far as the device can tell. */
  success: boolean;
  /** The device has no share sheet, so the text was copied to the clipboard. */
  isCopied?: boolean;
}
