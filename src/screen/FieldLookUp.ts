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
 * Looks up what a typed code stands for, such as the bank of an IFSC code. This happens as soon as `isWhole` accepts
 * the code, or when the user leaves the field. A tap on SAVE does not leave the field, so the form has to call
 * `ensureLookedUp` before it is sent. Leaving the field again without a change does not repeat the look-up.
 */
export class FieldLookUp {
  private running?: Promise<boolean>;
  /** The code of the running look-up. The form may contain another one by now. */
  private runningCode?: string;

  constructor(
    /** The code that was looked up last. Initially the one that the form opens with. */
    public lookedUpCode: string,
    /** Looks up the code and fills in the form. Resolves to whether the code is valid. */
    private readonly ask: (code: string) => Promise<boolean>,
    private readonly options: Options = {},
  ) {}

  /** Call it with each text that the user types. */
  onTextChange = (code: string): void => {
    if (code !== this.lookedUpCode && this.options.isWhole?.(code)) void this.lookUp(code);
  };

  /** Pass it to the field as `onEndEditing`. */
  onEndEditing = (code: string): void => {
    if (code === this.lookedUpCode) this.options.recheck?.(code);
    else void this.lookUp(code);
  };

  /**
   * Call it before the form is checked and sent. Resolves to false if the look-up fails, so that the user sees the
   * error. If they send the form again without a change, it resolves to true.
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
    // The signal does not exist yet: `sendAfter` creates it when it receives this promise.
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
