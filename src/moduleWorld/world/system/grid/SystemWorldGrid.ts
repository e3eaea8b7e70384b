import { SystemWorldBase } from '../../SystemWorldBase';

/** The ground, and what players do on free land. */
export class SystemWorldGrid extends SystemWorldBase {
  static override readonly __cname: string = 'SystemWorldGrid';
}
