import { AppStrings } from '@/resources/AppStrings';

const SECONDS = 60;

/** Counts down the seconds until the user may request another OTP. */
export class ResendCountdown {
  private end = 0;
  private isClosed = false;
  private timer?: ReturnType<typeof setInterval>;

  constructor(private readonly onTick: (text: string, isOver: boolean) => void) {}

  start = () => {
    this.stop();
    if (this.isClosed) return;
    this.end = Date.now() + SECONDS * 1000;
    this.timer = setInterval(this.tick, 1000);
  };

  finish = () => {
    this.end = 0;
    this.tick();
  };

  /** Stops for good: an OTP request that ends after its screen has closed must not restart the countdown. */
  close = () => {
    this.isClosed = true;
    this.stop();
  };

  private stop = () => clearInterval(this.timer);

  private tick = () => {
    // Counting the ticks would not do: Android stops the timer while the user looks for the OTP in another app.
    const left = Math.round((this.end - Date.now()) / 1000);
    // If more seconds are left than at the start, the phone's clock has been set back, perhaps by an hour.
    const isOver = left <= 0 || left > SECONDS;
    if (isOver) this.stop();
    this.onTick(isOver ? AppStrings.resend_OTP : `${AppStrings.resend_OTP} - ${left}s`, isOver);
  };
}
