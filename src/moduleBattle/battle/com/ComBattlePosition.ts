import { Com } from '../../../framework/ecs/Com';
import type { Point } from '../../../framework/utils/DiamondMap';

/** Where an army stands now. Pixels of the battlefield. */
export class ComBattlePosition extends Com {
  static override readonly __cname: string = 'ComBattlePosition';

  x: number;
  y: number;

  constructor({ x, y }: Readonly<Point>) {
    super();
    this.x = x;
    this.y = y;
  }
}
