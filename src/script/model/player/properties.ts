import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { Amount } from '../../../framework/utils/BigNumberUtil';
import type { CmdPlayer } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { Goods, GoodsList, PlayerProperty } from '../../ref/rows/goods';

/** A league has it of each member. */
const LEAGUE_CONTRIBUTION = 'playerLeagueContribution';

// What the player has some of, such as gold or levels. Who asks whether it is enough may have the player told that it isn't.

/** Once the role is in the game. */
export function getCmdPlayer(): CmdPlayer | undefined {
  return GameCacheMgr.instance.get('CmdPlayer') ?? undefined;
}

function amountOf(property: PlayerProperty | undefined): Amount {
  if (property?.key === LEAGUE_CONTRIBUTION) return GameCacheMgr.instance.get('CmdPlayerLeagueInfo')?.leagueContribution;
  return property && getCmdPlayer()?.[property.key as keyof CmdPlayer];
}

/** Amounts that grow large are texts. */
export function getPropertyById(id: number): Amount {
  return amountOf(Game.RefMgr.RefPlayerProperty.getData(id));
}

export function getPropertyByKey(key: string): Amount {
  return amountOf(Game.RefMgr.RefPlayerPropertyKey.getData(key));
}

export function getNumPropertyById(id: number): number {
  return toNumber(getPropertyById(id));
}

export function getNumPropertyByKey(key: string): number {
  return toNumber(getPropertyByKey(key));
}

// ---- Whether it is enough ----

export function isPropertyOKById(amount: Amount, id: number, showTip = false): boolean {
  return isEnough(amount, Game.RefMgr.RefPlayerProperty.getData(id), showTip);
}

export function isPropertyOKByKey(amount: Amount, key: string, showTip = false): boolean {
  return isEnough(amount, Game.RefMgr.RefPlayerPropertyKey.getData(key), showTip);
}

function isEnough(amount: Amount, property: PlayerProperty | undefined, showTip: boolean): boolean {
  const isEnough = !BigNumberUtil.isGreaterThan(amount, amountOf(property));
  if (!isEnough && showTip) Game.showTip(shortage(amount, property));
  return isEnough;
}

/** Whether the player has exactly so much. */
export function isPropertySameById(amount: Amount, id: number, showTip = false): boolean {
  const isSame = BigNumberUtil.isEqualTo(amount, getPropertyById(id));
  if (!isSame && showTip) Game.showTip(getNeedPropertyMsgById(amount, id));
  return isSame;
}

export function isPropertyOKByRef(cost: Goods | undefined, showTip = false): boolean {
  return !cost || isPropertyOKById(cost.number, cost.refId, showTip);
}

/** Tells of the last one that is short. */
export function isPropertyOKByTlRef(costs: GoodsList | undefined, showTip = false): boolean {
  return !costs?.findLast((cost) => !isPropertyOKByRef(cost, showTip));
}

export function getNeedPropertyMsgById(amount: Amount, id: number): string {
  return shortage(amount, Game.RefMgr.RefPlayerProperty.getData(id));
}

export function getNeedPropertyMsgByKey(amount: Amount, key: string): string {
  return shortage(amount, Game.RefMgr.RefPlayerPropertyKey.getData(key));
}

const toNumber = (amount: Amount): number => Math.trunc(Number(amount ?? 0)) || 0;

function shortage(amount: Amount, property: PlayerProperty | undefined): string {
  return property?.key === 'level' ? FW.G_W('玩家等级{0}级解锁', String(amount)) : FW.G_W('{0}不足', property?.name ?? '');
}
