import { SystemWorldBase } from '../../SystemWorldBase';

/** Marches and their lines. */
export class SystemWorldMarch extends SystemWorldBase {
  static override readonly __cname: string = 'SystemWorldMarch';
}
