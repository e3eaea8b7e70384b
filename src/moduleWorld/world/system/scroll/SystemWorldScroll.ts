import { SystemWorldBase } from '../../SystemWorldBase';

/** The camera, and what a tap on the map means. */
export class SystemWorldScroll extends SystemWorldBase {
  static override readonly __cname: string = 'SystemWorldScroll';
}
