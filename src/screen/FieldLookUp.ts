import { waitingSignal } from '@/services/waiting';

interface Options {
  /** Whether the code is complete. */
  isWhole?: (code: string) => boolean;
  /** Called when the user leaves the field and its code needs no new look-up. */
  recheck?: (code: string) => void;
  /** Whether the form still lacks the data that belongs to the code. */
  isMissing?: () => boolean;
}

/**
 * Looks up what a typed code stands for, such as the bank of an IFSC code: as soon as `isWhole` says that the code is
 * complete, when the user leaves the field, or at the latest before the form is sent, because a tap on SAVE leaves the
 * focus in the field. Leaving the field again does not repeat the look-up.
 */
export class FieldLookUp {
  private running?: Promise<boolean>;
  /** The code of the running look-up. The form may contain another one by now. */
  private runningCode?: string;

  constructor(
    /** The code that the rest of the form belongs to. */
    public lookedUpCode: string,
    /** Looks up the code and fills in the form. Resolves to whether the code is valid. */
    private readonly ask: (code: string) => Promise<boolean>,
    private readonly options: Options = {},
  ) {}

  /** Call it with each text that the user types. */
  onTextChange = (code: string): void => {
    if (code !== this.lookedUpCode && this.options.isWhole?.(code)) void this.lookUp(code);
  };

  /** For `onEndEditing`. */
  onEndEditing = (code: string): void => {
    if (code === this.lookedUpCode) this.options.recheck?.(code);
    else void this.lookUp(code);
  };

  /**
   * Call it before the form is checked and sent. Resolves to false if the code has just turned out to be invalid. By
   * the next attempt the user has read that, so the form may be sent.
   */
  ensureLookedUp = (code: string): Promise<boolean> => {
    // The form decides whether a code is required.
    if (code === '') return Promise.resolve(true);
    if (code !== this.lookedUpCode) return this.lookUp(code);
    if (this.running && code === this.runningCode) return Promise.race([this.running, this.stopped()]);
    // The last look-up may have failed for a reason that has passed, such as a lost connection.
    return this.options.isMissing?.() ? this.lookUp(code).then(() => true) : Promise.resolve(true);
  };

  /** Resolves when the user stops waiting. The connection may be dead, so the code is looked up again next time. */
  private async stopped(): Promise<boolean> {
    // The form only begins to wait once it has received the promise.
    await Promise.resolve();
    const waiting = waitingSignal();
    await new Promise((stop) => waiting.addEventListener('abort', stop));
    this.lookedUpCode = '';
    this.running = undefined;
    return false;
  }

  private lookUp(code: string): Promise<boolean> {
    this.lookedUpCode = code;
    this.runningCode = code;
    const running = this.ask(code).finally(() => {
      if (this.running === running) this.running = undefined;
    });
    this.running = running;
    return running;
  }
}
