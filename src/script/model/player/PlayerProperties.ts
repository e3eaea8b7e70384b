/*
 * Reads amounts that belong to the player and compares them with costs. Lookups by id and by key
 * both end in one private reader, which picks the cached row that holds the property. Comparisons
 * work on the amounts as they are, texts included, and only the number getters convert them. The
 * checks return a plain boolean and show a shortage only when asked to.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { Amount } from '../../../framework/utils/BigNumberUtil';
import type { CmdPlayer } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { Goods, GoodsList, PlayerProperty } from '../../ref/rows/goods';
import { ModelImpl } from '../ModelImpl';

/** A league has it of each member. */
const LEAGUE_CONTRIBUTION = 'playerLeagueContribution';

/**
 * What the player has some of, such as gold or levels. Who asks whether it is enough may have the player told that it isn't.
 */
export abstract class PlayerProperties extends ModelImpl {
  static override readonly __cname: string = 'PlayerProperties';

  /** Once the role is in the game. */
  getCmdPlayer(): CmdPlayer | undefined {
    return GameCacheMgr.instance.get('CmdPlayer') ?? undefined;
  }

  /**
   * A property's key doubles as the field name in the player's row. League contribution is the
   * exception and comes from the league row. An unknown property or a missing row gives undefined.
   */
  private amountOf(property: PlayerProperty | undefined): Amount {
    if (property?.key === LEAGUE_CONTRIBUTION) return GameCacheMgr.instance.get('CmdPlayerLeagueInfo')?.leagueContribution;
    return property && this.getCmdPlayer()?.[property.key as keyof CmdPlayer];
  }

  /** Amounts that grow large are texts. */
  getPropertyById(id: number): Amount {
    return this.amountOf(Game.RefMgr.RefPlayerProperty.getData(id));
  }

  getPropertyByKey(key: string): Amount {
    return this.amountOf(Game.RefMgr.RefPlayerPropertyKey.getData(key));
  }

  getNumPropertyById(id: number): number {
    return toNumber(this.getPropertyById(id));
  }

  getNumPropertyByKey(key: string): number {
    return toNumber(this.getPropertyByKey(key));
  }

  // ---- Whether it is enough ----

  isPropertyOKById(amount: Amount, id: number, showTip = false): boolean {
    return this.isEnough(amount, Game.RefMgr.RefPlayerProperty.getData(id), showTip);
  }

  isPropertyOKByKey(amount: Amount, key: string, showTip = false): boolean {
    return this.isEnough(amount, Game.RefMgr.RefPlayerPropertyKey.getData(key), showTip);
  }

  private isEnough(amount: Amount, property: PlayerProperty | undefined, showTip: boolean): boolean {
    // Equal amounts are enough: a cost of 100 passes with exactly 100 held.
    const isEnough = !BigNumberUtil.isGreaterThan(amount, this.amountOf(property));
    if (!isEnough && showTip) Game.showTip(shortage(amount, property));
    return isEnough;
  }

  /** Whether the player has exactly so much. */
  isPropertySameById(amount: Amount, id: number, showTip = false): boolean {
    const isSame = BigNumberUtil.isEqualTo(amount, this.getPropertyById(id));
    if (!isSame && showTip) Game.showTip(this.getNeedPropertyMsgById(amount, id));
    return isSame;
  }

  isPropertyOKByRef(cost: Goods | undefined, showTip = false): boolean {
    return !cost || this.isPropertyOKById(cost.number, cost.refId, showTip);
  }

  /** Tells of the last one that is short. */
  isPropertyOKByTlRef(costs: GoodsList | undefined, showTip = false): boolean {
    // The search runs from the end and stops at the first cost that is short, so at most one tip
    // appears. If the second and third of three are short, only the third is told. No list, or an
    // empty one, counts as affordable.
    return !costs?.findLast((cost) => !this.isPropertyOKByRef(cost, showTip));
  }

  getNeedPropertyMsgById(amount: Amount, id: number): string {
    return shortage(amount, Game.RefMgr.RefPlayerProperty.getData(id));
  }

  getNeedPropertyMsgByKey(amount: Amount, key: string): string {
    return shortage(amount, Game.RefMgr.RefPlayerPropertyKey.getData(key));
  }
}

/**
 * Cuts off decimals and turns whatever is not a number into 0: '12.7' gives 12, undefined gives 0.
 * Very large texts lose precision here, which is why the checks above don't use it.
 */
const toNumber = (amount: Amount): number => Math.trunc(Number(amount ?? 0)) || 0;

function shortage(amount: Amount, property: PlayerProperty | undefined): string {
  // A level can't be spent, so its text names the level that unlocks something; for all else the
  // property's name is put in, or nothing if it is unknown.
  return property?.key === 'level' ? FW.G_W('玩家等级{0}级解锁', String(amount)) : FW.G_W('{0}不足', property?.name ?? '');
}
