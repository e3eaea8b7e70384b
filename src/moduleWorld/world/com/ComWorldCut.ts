import { Com } from '../../../framework/ecs/Com';

/** Whether the player can see it. */
export class ComWorldCut extends Com {
  static override readonly __cname: string = 'ComWorldCut';

  isVisible = true;
}
