import { stopListening } from '../event/listening';
import type { destroyable } from './destroyable';
import { logSink } from './log';
import type { LogLevel } from './log';

/** A class that registries and lookups know by its name. */
export interface NamedClass {
  readonly __cname: string;
}

/**
 * Root of nearly all objects of the client. Every class declares `static readonly __cname = 'ItsName'`, a literal, so that
 * a minified build keeps it: log lines begin with it, and registries find objects by it.
 */
export class BaseImpl implements destroyable {
  static readonly __cname: string = '';

  /** Silences `debug`, `log` and `info`. */
  static showLog = true;
  /** Sends `debug`, `log` and `warn` to the log on the screen. */
  static logEnable = false;

  readonly className: string;
  destroyed = false;
  destroying = false;

  constructor() {
    this.className = new.target.__cname;
    if (!this.className) this.write('error', 'className error', ['please setting __cname']);
  }

  isDestroyed(): boolean {
    return this.destroyed || this.destroying;
  }

  /** Subclasses release what they hold, then call this. It hears of no event any more. */
  destroy(): void {
    this.destroying = true;
    this.destroyed = true;
    stopListening(this);
  }

  debug(message: string, ...extras: unknown[]): void {
    if (BaseImpl.showLog) this.write('debug', message, extras, BaseImpl.logEnable);
  }

  log(message: string, ...extras: unknown[]): void {
    if (BaseImpl.showLog) this.write('log', message, extras, BaseImpl.logEnable);
  }

  info(message: string, ...extras: unknown[]): void {
    if (BaseImpl.showLog) this.write('info', message, extras);
  }

  warn(message: string, ...extras: unknown[]): void {
    this.write('warn', message, extras, BaseImpl.logEnable);
  }

  error(message: string, ...extras: unknown[]): void {
    this.write('error', message, extras);
  }

  trace(message: string, ...extras: unknown[]): void {
    this.write('trace', message, extras);
  }

  /** Milestones of the start; the facade's forwards here. */
  startupLog(_text: string): void {}

  /** Tells of a condition that should hold. Whoever asserts goes on. */
  assert(condition: unknown, message: string, ...extras: unknown[]): void {
    if (!condition) logSink.write('error', `Assertion failed: ${this.className}${message}`, ...(extras.length ? [extras] : []));
  }

  private write(level: LogLevel, message: string, extras: unknown[], onScreen = false): void {
    if (onScreen) logSink.writeOnScreen(message);
    else logSink.write(level, this.className, message, ...(extras.length ? [extras] : []));
  }
}
