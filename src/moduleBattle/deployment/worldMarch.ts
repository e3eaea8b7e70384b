import type { CmdHeroFormation, CmdSoldier } from '../../netProto/messages';
import type { MarchParams } from '../../script/controller/worldCommon/marching';
import type { Answer, Data } from '../../script/net/messages';
import type { HeroRules } from './heroChoice';

export type MarchInfo = Answer<'CmdMarchInfoReqMsg'>;
/** Other fights tell as much of soldiers, though less of the way. */
export type TroopInfo = Partial<MarchInfo>;
export type MarchRequest = Data<'CmdMarchReqMsg'>;

/** What those who open the screen want of it. */
export interface MarchOptions extends MarchParams, Pick<HeroRules, 'isNoCheckHeroState'> {
  /** In place of those who are idle. */
  readonly tlSoldier?: readonly Pick<CmdSoldier, 'id' | 'refId' | 'level'>[];
  readonly limitSoliderType?: number;
  /** Profession of heroes. */
  readonly limitHeroType?: number;
  /** A personal exercise. */
  readonly isWarExercise?: boolean;
  readonly warExerciseNational?: boolean;
  /** Heroes of a national exercise: all of the player's own, or those that it lends. */
  readonly warExerciseNationalKey?: 'all' | 'hero';
  /** Soldiers have no ids of their own. */
  readonly isStaticSoldier?: boolean;
  /** Places the soldiers that the server proposes. */
  readonly isAutoSetLstSoldier?: boolean;
  readonly isShowSaveFormation?: boolean;
  readonly isShowOneSet?: boolean;
  /** Nobody is asked whether he dares. */
  readonly isNoShowPanelLife?: boolean;
  // A time of the server by which the army must have gone, and what is said then
  readonly isTimeCountDown?: boolean;
  readonly endTime?: number;
  readonly endTip?: string;
}

/** What the screen for marches is opened with. */
export interface WorldMarch {
  readonly toX?: number;
  readonly toY?: number;
  /** None for fights that aren't on the map. */
  readonly worldType?: number;
  readonly cmdMarchInfoRspMsg: TroopInfo;
  /** A rally; joined, if it has an id. */
  readonly isMultiple?: boolean;
  readonly leagueMassId?: number;
  readonly cmdMarchType?: number;
  readonly isVirtualJunger?: boolean;
  readonly targetMarchId?: number;
  readonly contribution?: number;
  readonly paramEx?: MarchOptions;
  /** Takes the army in place of the map. The screen stays open until the caller closes it. */
  callback?(request: MarchRequest): unknown;
  callbackUpdateChangeHero?(march: HeroChange): Promise<WorldMarch | undefined>;
}

/** Asks what soldiers are worth with other heroes. */
export interface HeroChange extends WorldMarch {
  readonly cmdHeroFormation: CmdHeroFormation;
  readonly isLeagueMass: boolean;
}
