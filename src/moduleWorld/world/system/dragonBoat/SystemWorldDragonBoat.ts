import { SystemWorldBase } from '../../SystemWorldBase';

/** The race around the map. */
export class SystemWorldDragonBoat extends SystemWorldBase {
  static override readonly __cname: string = 'SystemWorldDragonBoat';
}
