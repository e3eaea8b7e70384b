import { SystemWorldBase } from '../../SystemWorldBase';

/** Borders of the land that leagues hold. */
export class SystemWorldMapForceGrid extends SystemWorldBase {
  static override readonly __cname: string = 'SystemWorldMapForceGrid';
}
