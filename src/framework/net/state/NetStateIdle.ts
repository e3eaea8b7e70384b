/*
 * Keeps the defaults of the base state: requests fail at once and socket events are only logged.
 */
import { NetStateBase } from './NetStateBase';

export class NetStateIdle extends NetStateBase {
  static override readonly __cname: string = 'NetStateIdle';
}
