import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { CmdBaseEquip, CmdBook, CmdEquip, CmdFragment, CmdItem, CmdProp } from '../../netProto/messages';
import { ITEM_TYPE } from '../controller/CtrlUtil';
import { Game } from '../Game';
import { GoodsType, typeOf } from '../ref/goodsTypes';
import type { HeroEquip, HeroEquipQuality } from '../ref/rows/equipment';
import type { Item } from '../ref/rows/goods';
import { SUITE, suiteOf } from '../ref/suites';
import type { SuiteSkill } from '../ref/suites';
import { sortBy } from '../utils/sortBy';
import { ModelImpl } from './ModelImpl';

/** Opened often enough, it is certain to hold its best. */
export const PALACE_BOX = 'item_gaojizhuangshibaoxiang';

const isForSoldiers = (type: string): boolean => type.startsWith('shibing');
/** Kinds of items that tabs of the bag hold. */
const HELD: Partial<Record<ITEM_TYPE, (type: string) => boolean>> = {
  [ITEM_TYPE.SPECIAL_ITEM]: (type) => type !== 'jianzhu' && type !== 'baozang' && !isForSoldiers(type),
  [ITEM_TYPE.SOLDIER_ITEM]: isForSoldiers,
  [ITEM_TYPE.BUILD_ITEM]: (type) => type === 'jianzhu',
  [ITEM_TYPE.BUILD_BAOZANG]: (type) => type === 'baozang',
};

/** What the player has in his bag: items, skill books, fragments, and equipment of heroes. */
export class ModelItem extends ModelImpl {
  static override readonly __cname: string = 'ModelItem';

  static get instance(): ModelItem {
    return only(ModelItem);
  }

  readonly _actHeroEquipExSkillNeedCount = SUITE;
  /** The relic that the last merge has made, until its panel has shown it. */
  newBaozangRefId: number | undefined;
  /** Openings until the palace box is certain to hold its best; unknown until the server answers. */
  private openingsLeft: number | undefined;

  onEnterGame(): void {
    void this.initNumberBox3TimesGet();
  }

  async onReconnectEnd(success: boolean): Promise<void> {
    if (success) await this.initNumberBox3TimesGet();
  }

  // ---- Items ----

  getCmdItem(id: number): CmdItem | undefined {
    return GameCacheMgr.instance.get('CmdItem', id) ?? undefined;
  }

  /** Those that are used up, too. */
  getTlCmdItem(): CmdItem[] {
    return GameCacheMgr.instance.getValues('CmdItem') ?? [];
  }

  getUsefulTlCmdItem(): CmdItem[] {
    return this.getTlCmdItem().filter(({ number }) => number > 0);
  }

  getItemCountById(id: number): number {
    return this.getCmdItem(id)?.number ?? 0;
  }

  /** Also of properties, such as gold. */
  getCountByRefId(id: number): number {
    return typeOf(id) === GoodsType.property ? Game.ModelMgr.ModelPlayer.getNumPropertyById(id) : this.getItemCountById(id);
  }

  getTlCmdProp(): CmdProp[] {
    return GameCacheMgr.instance.getValues('CmdProp') ?? [];
  }

  getTlCmdPropSort(): CmdProp[] {
    return sortBy(this.getTlCmdProp(), ({ refId }) => [itemOf(refId)?.order ?? 0]);
  }

  /** Whether items of a kind stand in a tab of the bag. Those that the tables lack stand in none. */
  isHeldBy(tab: ITEM_TYPE, refId: number): boolean {
    const item = itemOf(refId);
    return !!item && !!HELD[tab]?.(item.type);
  }

  /** What a tab of the bag shows. */
  getTlCmdItemByItemType(tab: ITEM_TYPE): CmdItem[] {
    if (!HELD[tab]) return [];
    const rows = this.getUsefulTlCmdItem().filter(({ refId }) => this.isHeldBy(tab, refId));
    if (tab !== ITEM_TYPE.SPECIAL_ITEM && tab !== ITEM_TYPE.BUILD_ITEM) return rows;
    return sortBy(rows, ({ refId }) => {
      const { order, quality } = itemOf(refId)!;
      return [order, -quality, refId];
    });
  }

  getSortSoldierTlCmdItem(): CmdItem[] {
    return sortBy(this.getTlCmdItemByItemType(ITEM_TYPE.SOLDIER_ITEM), ({ refId }) => {
      const { level = 0, order, effect } = itemOf(refId)!;
      const soldier = effect?.[0] && Game.RefMgr.RefSoldier.getData(effect[0].refId);
      return [-level, soldier?.type ?? 0, order];
    });
  }

  // ---- Skill books and fragments ----

  getBookItem(id: number): CmdBook | undefined {
    return GameCacheMgr.instance.get('CmdBook', id) ?? undefined;
  }

  /** Fragments of heroes and ornaments, too. */
  getBookFragment(id: number): CmdFragment | undefined {
    return GameCacheMgr.instance.get('CmdFragment', id) ?? undefined;
  }

  getBookCountById(id: number, isFragment = false): number {
    return (isFragment ? this.getBookFragment(id) : this.getBookItem(id))?.number ?? 0;
  }

  // ---- Equipment of heroes ----

  getCmdEquip(id: number): CmdEquip | undefined {
    return GameCacheMgr.instance.get('CmdEquip', id) ?? undefined;
  }

  getTlCmdEquip(sorted = true): CmdEquip[] {
    const pieces = GameCacheMgr.instance.getValues('CmdEquip') ?? [];
    return sorted ? this.sortTlCmdEquip(pieces) : pieces;
  }

  /** In place. Pieces that the tables lack come last. */
  sortTlCmdEquip(pieces: CmdEquip[]): CmdEquip[] {
    return sortBy(pieces, ({ id, refId, level, fightPower }) => {
      const row = this.equipRow(refId);
      return row ? [-row.baseRefId, row.order, -level, -fightPower, -row.id, id] : [0, id];
    });
  }

  private equipRow(refId: number): HeroEquip | undefined {
    const row = Game.RefMgr.RefHeroEquip.getData(refId, false);
    if (!row) this.error(`没有这个装备的配置:${refId}`);
    return row;
  }

  /** Pieces for one place on a hero. */
  getHeroEquipItemByType(type: number): CmdEquip[] {
    return this.getTlCmdEquip().filter(({ refId }) => Game.RefMgr.RefHeroEquip.getData(refId, false)?.type === type);
  }

  /** Those that nobody wears. */
  getHeroEquipItemNoUseByType(type: number, firstOnly = false): CmdEquip[] {
    const free = this.getHeroEquipItemByType(type).filter(({ heroId }) => !heroId);
    return firstOnly ? free.slice(0, 1) : free;
  }

  isHaveHeroEquipItemNoUseByType(type: number): boolean {
    return this.getHeroEquipItemNoUseByType(type, true).length > 0;
  }

  /** The same piece at its highest quality. */
  getRefHeroEquipLstData(id: number): HeroEquip | undefined {
    const baseRefId = this.equipRow(id)?.baseRefId;
    return baseRefId === undefined ? undefined : Game.RefMgr.RefHeroEquipByBaseRefId.get({ baseRefId })?.at(-1)?.data;
  }

  /** How the forge makes a piece, or the next quality of it. */
  getRefDataHeroEquipZhizuo(id: number, isNextQuality = false): HeroEquipQuality | undefined {
    const { RefHeroEquip, RefHeroEquipByBaseRefIdAndQuality, RefHeroEquipQuality } = Game.RefMgr;
    if (!isNextQuality) return RefHeroEquipQuality.getData(id);
    const own = RefHeroEquip.getData(id, false);
    if (!own) {
      this.error(`当前配置都找不到：${id}`);
      return undefined;
    }
    const { baseRefId, quality } = own;
    const next = RefHeroEquipByBaseRefIdAndQuality.getData({ baseRefId, quality: quality + 1 }, false);
    return next && RefHeroEquipQuality.getData(next.id);
  }

  /** What the forge is busy with. */
  getHeroEquipIng(): CmdBaseEquip | undefined {
    const work = Game.ModelMgr.ModelBaseBuilding.getBuildingInfoByKey('duanzaochang');
    if (!work || work.endTime <= 0) return undefined;
    if (work.refId) return work;
    const refId = work.id ? this.getCmdEquip(work.id)?.refId : undefined;
    if (refId) return { ...work, refId };
    if (work.id) this.warn('没有找到装备id', work);
    return undefined;
  }

  // ---- Suites ----

  /** Takes the pieces that a hero wears. */
  getDataActHeroEquipExSkill(worn: readonly CmdEquip[]): SuiteSkill | undefined {
    return suiteOf(worn.map(({ refId }) => this.equipRow(refId)));
  }

  getCountActHeroEquipExSkill(worn: readonly CmdEquip[]): number {
    return this.getDataActHeroEquipExSkill(worn)?.actCount ?? 0;
  }

  getSuiteHeroEquipExSkill(worn: readonly CmdEquip[]): number {
    const { suite = 0, actCount = 0 } = this.getDataActHeroEquipExSkill(worn) ?? {};
    return actCount > 0 ? suite : 0;
  }

  // ---- Relics ----

  /** Whether the player has a relic in his city, or an item that brings it there. */
  checkHasBaozangItem(relic: number): boolean {
    const building = Game.ModelMgr.ModelBaseBuilding.getBaozangBuildByRefId(relic);
    if (building && !Game.ModelMgr.ModelBaseBuilding.isBuildingDamageIng(building.id)) return true;
    return this.getTlCmdItemByItemType(ITEM_TYPE.BUILD_BAOZANG).some(({ refId }) =>
      Game.RefMgr.RefItemBuilding.getData(refId, false)?.effect?.some((each) => each.refId === relic),
    );
  }

  // ---- The palace box ----

  getNumberBox3TimesGet(): number | undefined {
    return this.openingsLeft;
  }

  async initNumberBox3TimesGet(): Promise<void> {
    this.openingsLeft = undefined;
    const refId = Game.RefMgr.RefItemDaoJuKey.getData(PALACE_BOX, false)?.id;
    if (!refId || !cycle()) return;
    const answer = await Game.AppNetwork.sendQuiet('CmdItemBoxCertainlyRewardNumReqMsg', { refId }, this);
    this.openingsLeft = answer?.times;
  }

  /** The player has opened some. */
  changeNumberBox3TimesGet(opened: number): void {
    const length = cycle();
    if (this.openingsLeft === undefined || !length) return;
    const left = (this.openingsLeft - opened) % length;
    this.openingsLeft = left > 0 ? left : left + length;
  }
}

const itemOf = (refId: number): Item | undefined => Game.RefMgr.RefItem.getData(refId);

/** Openings from one certain reward to the next; 0 when there is none. */
function cycle(): number {
  const box = Game.RefMgr.RefItemDaoJuKey.getData(PALACE_BOX, false);
  return (box && Game.RefMgr.RefItemTreasure.getData(box.id, false)?.certainlyRewardNum) ?? 0;
}

export const model = ModelItem;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelItem: ModelItem;
  }
}
