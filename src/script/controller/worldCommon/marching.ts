import type { CmdBasePlayer, CmdGameExtend } from '../../../netProto/messages';
import type { WorldItem } from './WorldItem';

/** Whom the player meets away from the map, or in a place that is called otherwise. */
export interface Rival {
  readonly name: string;
  readonly icon: string;
  readonly fightPower?: string | undefined;
  readonly player?: Pick<CmdBasePlayer, 'gender' | 'headFrameRefId'> | null | undefined;
}

/** What else is known of a march before the player chooses who goes. */
export interface MarchParams {
  /** What he marches to. A monster may be there for him alone. */
  readonly worldItem?: WorldItem;
  /** What the request carries besides the target. */
  readonly sendParamsEx?: { readonly cmdMarchType?: number; readonly targetMarchId?: number; readonly contribution?: number };
  /** Of whoever defends the place, where the march's own answer doesn't tell it. */
  readonly enemyPower?: string;
  readonly rival?: Rival | undefined;
  /** It comes to help. */
  readonly isHelp?: boolean;
  /** Shows whose place it is, by `cmdGameExtend`. */
  readonly isLoadPlayer?: boolean;
  readonly cmdGameExtend?: CmdGameExtend | Holder | null;
  // A time of the server by which the army must have gone, and what is said then
  readonly isTimeCountDown?: boolean;
  readonly endTime?: number;
  readonly endTip?: string;
}

/** Whose place it is. */
interface Holder {
  readonly cmdBasePlayer?: CmdBasePlayer;
}

/** `leagueMassId` is for those who join a rally, `isLeagueMass` for those who call one. */
export type ChooseArmy = (
  toX: number,
  toY: number,
  worldType: number,
  isLeagueMass?: boolean,
  leagueMassId?: number,
  params?: MarchParams,
) => Promise<void>;
