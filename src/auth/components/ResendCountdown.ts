import { AppStrings } from '@/resources/AppStrings';

const SECONDS = 60;

/** Counts down the seconds until the user may request another OTP. */
export class ResendCountdown {
  private left = SECONDS;
  private isClosed = false;
  private timer?: ReturnType<typeof setInterval>;

  constructor(private readonly onTick: (text: string, isOver: boolean) => void) {}

  start = () => {
    this.stop();
    if (this.isClosed) return;
    this.left = SECONDS;
    this.timer = setInterval(this.tick, 1000);
  };

  finish = () => {
    this.left = 1;
    this.tick();
  };

  /** Stops for good: an OTP request that ends after its screen has closed must not restart the countdown. */
  close = () => {
    this.isClosed = true;
    this.stop();
  };

  private stop = () => clearInterval(this.timer);

  private tick = () => {
    this.left -= 1;
    if (this.left === 0) this.stop();
    this.onTick(this.left > 0 ? `${AppStrings.resend_OTP} - ${this.left}s` : AppStrings.resend_OTP, this.left === 0);
  };
}
