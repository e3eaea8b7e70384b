export type LogLevel = 'debug' | 'log' | 'info' | 'warn' | 'error' | 'trace';

/** Where log lines go. Hosts without a console, and tests, bring their own. */
export const logSink = {
  write(level: LogLevel, ...parts: unknown[]): void {
    // oxlint-disable-next-line no-console
    console[level](...parts);
  },

  /** The log on the screen, for devices without a console. */
  writeOnScreen(message: string): void {
    this.write('log', message);
  },
};
