import { waitingSignal } from '@/services/waiting';

interface Options {
  /** Whether the code has been typed to its end. */
  isWhole?: (code: string) => boolean;
  /** Looks at a code that has only been passed by. */
  recheck?: (code: string) => void;
  /** Whether the form lacks what the code stands for. */
  isMissing?: () => boolean;
}

/**
 * Looks up what a typed code stands for, such as the bank of an IFSC code: as soon as it is whole, where that shows, when
 * its field is left, and before the form is sent, since a tap on SAVE leaves the focus where it is. A code is looked up
 * once, however often one passes by.
 */
export class FieldLookUp {
  private running?: Promise<boolean>;
  /** The code that it is for. The form may hold another one by now. */
  private asked?: string;

  constructor(
    /** The code to which the rest of the form belongs. */
    public known: string,
    /** Fills the form and answers whether the code is good. */
    private readonly ask: (code: string) => Promise<boolean>,
    private readonly options: Options = {},
  ) {}

  /** Told each text that is being typed. */
  type = (code: string): void => {
    if (code !== this.known && this.options.isWhole?.(code)) void this.lookUp(code);
  };

  /** For `onEndEditing`. */
  leave = (code: string): void => {
    if (code === this.known) this.options.recheck?.(code);
    else void this.lookUp(code);
  };

  /**
   * Before the form is checked and sent. Answers false for a code that has just turned out to be none; once the user has
   * read that, it may be sent.
   */
  complete = (code: string): Promise<boolean> => {
    // Whether there has to be one is for the form to say.
    if (code === '') return Promise.resolve(true);
    if (code !== this.known) return this.lookUp(code);
    if (this.running && code === this.asked) return Promise.race([this.running, this.stopped()]);
    // What kept it from being found may have passed.
    return this.options.isMissing?.() ? this.lookUp(code).then(() => true) : Promise.resolve(true);
  };

  /** It may have been asked for on a line that has died since. Whoever has stopped waiting for it has it asked for anew. */
  private async stopped(): Promise<boolean> {
    // The form begins to wait as soon as it knows what for.
    await Promise.resolve();
    const waiting = waitingSignal();
    await new Promise((stop) => waiting.addEventListener('abort', stop));
    this.known = '';
    this.running = undefined;
    return false;
  }

  private lookUp(code: string): Promise<boolean> {
    this.known = code;
    this.asked = code;
    const running = this.ask(code).finally(() => {
      if (this.running === running) this.running = undefined;
    });
    this.running = running;
    return running;
  }
}
