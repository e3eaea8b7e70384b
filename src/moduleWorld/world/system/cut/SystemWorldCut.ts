import { SystemWorldBase } from '../../SystemWorldBase';

/** Knows what the player can see. */
export class SystemWorldCut extends SystemWorldBase {
  static override readonly __cname: string = 'SystemWorldCut';
}
