import { SystemWorldBase } from '../../SystemWorldBase';

/** All that stands on the map. */
export class SystemWorldBuilding extends SystemWorldBase {
  static override readonly __cname: string = 'SystemWorldBuilding';
}
