import { reportFault } from './faults';

/** Keeps the screen from going dark while nobody touches it, where the browser can. */
export class KeepAwake {
  private wanted = false;
  private lock: WakeLockSentinel | undefined;

  enable(): void {
    if (this.wanted) return;
    this.wanted = true;
    document.addEventListener('visibilitychange', this.request);
    this.request();
  }

  disable(): void {
    this.wanted = false;
    document.removeEventListener('visibilitychange', this.request);
    this.lock?.release().catch(reportFault);
    this.lock = undefined;
  }

  /** The browser drops the lock whenever the page is hidden. */
  private readonly request = (): void => {
    if (document.hidden || !('wakeLock' in navigator)) return;
    navigator.wakeLock.request('screen').then(
      (lock) => {
        if (this.wanted) this.lock = lock;
        else void lock.release();
      },
      // Refused when the battery is low
      () => {},
    );
  };
}
