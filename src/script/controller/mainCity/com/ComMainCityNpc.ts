import { Com } from '../../../../framework/ecs/Com';
import type { NpcAnimotionState } from '../system/npc/looks';

export enum MainCityNpcType {
  witch,
}

export interface Npc {
  readonly type: MainCityNpcType;
  /** In pixels of the map. */
  readonly x: number;
  readonly y: number;
  readonly state?: NpcAnimotionState;
  /** Takes taps from the beginning. */
  readonly isCanClick?: boolean;
  /** Plays in the tutorial. */
  readonly isGuild?: boolean;
  /** Is said at once. */
  readonly dialog?: string;
}

/** Somebody who walks through the city, as he comes. */
export class ComMainCityNpc extends Com {
  static override readonly __cname: string = 'ComMainCityNpc';

  constructor(readonly npc: Npc) {
    super();
  }

  static getEntityId(type: MainCityNpcType): string {
    return `ComMainCityNpc${type}`;
  }
}
