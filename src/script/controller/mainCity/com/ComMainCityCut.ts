import { Com } from '../../../../framework/ecs/Com';

/** Whether the player can see it. */
export class ComMainCityCut extends Com {
  static override readonly __cname: string = 'ComMainCityCut';

  isVisible = true;
}
