import { clock, storage } from '../../engine';
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { CmdSoldierStatus } from '../../netProto/CmdInterface';
import type { CmdFormationSite } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { SoldierActionType, SoldierShowType, SoldierType } from '../../script/view/faces/soldierLook';
import type { ShowRows, ViewAt } from '../../uikit';
import { ArmyField } from './ArmyField';
import { Carrying } from './Carrying';
import type { HeroRules } from './heroChoice';
import { HeroSlots } from './HeroSlots';
import type { Refusal, Troops, Unit } from './Troops';
import { Worth } from './worth';

const ONE_TAP = 'yijianshangzhen';
const CACHES = ['CmdSoldier', 'CmdHero'] as const;

/** What screens differ in. */
export interface Screen {
  readonly heroRules: HeroRules;
  /** Keeps whether all places are filled by one tap, which they are at first unless `isAskedFor`. */
  readonly switchKey: string;
  readonly isAskedFor?: boolean;
  /** The army stays, and may be small: nothing urges the player to add more. */
  readonly isLasting?: boolean;
  /** The soldiers come with the fight, and the player chooses only who leads them. */
  readonly isFixed?: boolean;
  /** The soldiers are lent: none of them are at home, wounded. */
  readonly areLent?: boolean;
  /** Soldiers whom the player can choose from now. */
  units(): readonly Unit[];
  /** Nothing is left to be filled. */
  isComplete(): boolean;
  /** Why nothing can be changed now. */
  refusal?(): string | undefined;
  /** Why no more may come, where sites aren't all that matters. */
  noRoom?(): string;
  /** Soldiers have come or gone. */
  changed(): void;
  /** Asks what soldiers are worth with these heroes. Tells the player how that differs from `former` ones, if they are given. */
  askWorth(former?: readonly number[]): Promise<void>;
}

/** Soldiers whom a finger carries: of a kind from the list, or those of a site. */
interface Carried {
  readonly refId?: number;
  readonly site?: number;
}

/** Where the player sets up an army: soldiers at home, sites, heroes, and the tick that fills them all. */
export class Deployment {
  readonly heroes: HeroSlots;
  worth = new Worth(undefined);
  readonly field: ArmyField;
  private readonly carrying = new Carrying<Carried>((carried, x, y) => this.drop(carried, x, y));
  private readonly showGroups: ShowRows<Unit[]>;
  private isOn = false;
  private isShown = false;
  private isGone = false;
  /** The army is on its way, and the player gives no more orders. */
  private isSent = false;

  constructor(
    readonly board: ViewAt<'ui://battle/组件_出征_布阵'>,
    public troops: Troops,
    private readonly screen: Screen,
  ) {
    this.heroes = new HeroSlots(board, screen.heroRules, () => screen.refusal?.(), !screen.isLasting);
    this.field = new ArmyField(board.tm('组件_士兵节点'), troops.capacities.length);
    for (const [site, area] of screen.isFixed ? [] : this.field.areas.entries()) {
      area.setClick(this, this.onClickPlace, [site]);
      this.carrying.allow(area, () => pictureOf(this.troops.at(site)[0]?.refId), { site });
    }
    this.showGroups = board
      .tm('list')
      .initVirtualList(this, this.itemRenderer, this.clickItem)
      .keyedBy(([first]) => first?.refId);
    board.tm('按钮_一键上阵').setClick(this, this.toggle);
    // Screens that have more than soldiers and heroes show it
    board.tmc('阵容').selectedPage = 'no';
    board.tmc('道具添加').selectedPage = 'no';
    board.tmc('虚拟战斗').isOn = !!screen.isFixed;
    for (const cache of CACHES)
      GameCacheMgr.instance.getCache(cache).eventProxy.addListener(EventType.onChange, this, this.follow);
  }

  release(): void {
    this.isGone = true;
    for (const cache of CACHES) GameCacheMgr.instance.getCache(cache).eventProxy.removeCallerListener(this);
    clock.clearAll(this);
    this.carrying.release();
    this.field.release();
  }

  // ---- What is shown ----

  /** At once when the screen opens, then at the end of the frame: what a tap sets off changes more than once. */
  update(): void {
    if (!this.isShown) this.show();
    else if (!this.isGone) clock.defer(this, this.show);
  }

  private show(): void {
    this.isShown = true;
    const { board, field, screen, troops, worth } = this;
    const { groups, isFull, placed } = troops;
    board.tmc('可上阵士兵').isOn = !!groups.length;
    board.tmc('伤员').isOn = !screen.areLent && Game.ModelMgr.ModelSoldier.getSoldierCountByStatus(CmdSoldierStatus.damaging) > 0;
    this.showGroups(groups);
    field.update(troops, worth);
    const canFill = this.canFill();
    const tips = Game.RefMgr.RefFunctionLimit.getData(ONE_TAP)?.tips ?? '';
    board.tmc('一键上阵').selectedPage = canFill ? (screen.isComplete() ? '不可用' : '可用') : '隐藏';
    board.tm('文本_上阵开放等级').text = canFill || screen.isFixed ? '' : tips;
    const isWanting = screen.isLasting ? !placed : !isFull;
    board.tmc('引导上阵').isOn = !!(!canFill && isWanting && groups.length);
    board.tm('按钮_战斗').tmc('变灰').isOn = !placed && !screen.isLasting;
    board.tm('font_place').fill({ place: placed, allPlace: troops.most });
    screen.changed();
  }

  private itemRenderer(_index: number, item: ViewAt<'ui://battle/组件_出征_士兵'>, group: readonly Unit[]): void {
    const [{ level, refId }] = group as [Unit];
    item.tm('font_level').fill({ level });
    item.tm('font_count').fill({ count: group.length });
    const scale = Game.RefMgr.RefSoldier.getData(refId)?.offsetScaleMarch;
    item.tm('组件_通用_士兵').updateAniByRefId(refId, SoldierType.def, SoldierActionType.idle, SoldierShowType.center, scale);
    item.tm('progress_hp', 'title').text = BigNumberUtil.shotNumber(this.worth.life(refId));
    this.carrying.allow(item, () => pictureOf(refId), { refId }, true);
  }

  // ---- Soldiers ----

  private clickItem(_item: object, _index: number, group: Unit[]): void {
    const refusal = this.screen.refusal?.();
    if (refusal) Game.showTip(refusal);
    else this.tell(this.troops.place(group));
    this.update();
  }

  /** Why nobody has come. */
  private tell(refusal: Refusal | undefined): void {
    if (refusal === 'sites') Game.showTip(this.noSite());
    else if (refusal) Game.showTip(this.screen.noRoom?.() ?? '');
  }

  /** There may be room left beside few soldiers, but only for others like them. */
  private noSite(): string {
    const few = this.troops.orders.find(({ number, site }) => number < this.troops.capacities[site]!);
    const level = few && Game.RefMgr.RefSoldier.getData(few.refId)?.level;
    return level ? FW.G_W('我方已上满！每个位置只站一种兵，{0}级兵已占满一个', level) : FW.G_W('我方已上满!');
  }

  /** Others may have called for soldiers or heroes meanwhile, and some come home. */
  private follow(): void {
    const { heroes, screen, troops } = this;
    if (this.isSent || this.isGone) return;
    const isLed = !heroes.dismiss();
    const hasLost = !screen.areLent && !screen.isFixed && troops.renew(screen.units());
    if (hasLost || !isLed) Game.showTip(FW.G_W('有人离开了部队'));
    if (!isLed) void this.updateChangeHero(false);
    this.update();
  }

  /** Asks the server to send the army. If it refuses, the player goes on. */
  async send<T>(order: () => Promise<T | undefined>): Promise<T | undefined> {
    this.isSent = true;
    const answer = await order();
    this.isSent = !!answer;
    if (!answer) this.follow();
    return answer;
  }

  private onClickPlace(site: number): void {
    this.troops.takeBack(site);
    this.update();
  }

  /** Soldiers from the list take a site, those of two sites change places, and whoever is dropped elsewhere goes home. */
  private drop({ refId, site }: Carried, x: number, y: number): void {
    const onto = this.field.siteAt(x, y);
    const refusal = this.screen.refusal?.();
    if (refusal) Game.showTip(refusal);
    else if (refId && onto >= 0) this.troops.put(refId, onto);
    else if (site !== undefined && onto < 0) this.troops.takeBack(site);
    else if (site !== undefined && onto !== site) this.troops.swap(site, onto);
    this.update();
  }

  // ---- All at once ----

  private canFill(): boolean {
    return !this.screen.isFixed && Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(ONE_TAP);
  }

  /** Fills all places if the player wants that each time. Answers whether he does. */
  initOneSet(isAllowed = true): boolean {
    const stored = storage.get(this.screen.switchKey);
    this.isOn = isAllowed && this.canFill() && (stored ? stored !== '0' : !this.screen.isAskedFor);
    this.showSwitch();
    if (this.isOn) void this.oneClickOnSite(false);
    return this.isOn;
  }

  private showSwitch(): void {
    this.board.tm('按钮_一键上阵', '按钮_选择').tmc('勾选').isOn = this.isOn;
  }

  private toggle(): void {
    this.isOn = !this.isOn;
    storage.set(this.screen.switchKey, this.isOn ? '1' : '0');
    this.showSwitch();
    if (this.isOn) void this.oneClickOnSite();
  }

  private async oneClickOnSite(isTold = true): Promise<void> {
    const refusal = this.screen.refusal?.();
    if (refusal) return Game.showTip(refusal);
    this.heroes.fill();
    await this.updateChangeHero(isTold);
    if (this.isGone || this.screen.refusal?.()) return;
    this.troops.fill((refId) => Number(this.worth.power(refId)));
    this.update();
  }

  // ---- Heroes ----

  /** The player may have chosen others. */
  async updateChangeHero(isTold = true): Promise<void> {
    const { former } = this.heroes;
    if (former && this.heroes.isShown) await this.screen.askWorth(isTold ? former : undefined);
  }

  // ---- Orders ----

  /** Who stands where, as requests tell it. */
  get sites(): CmdFormationSite[] {
    const { troops } = this;
    return troops.orders.map(({ number, refId, site }) => ({
      site: site + 1,
      tlSoldierId: troops.at(site).map(({ id }) => id),
      soldierRefId: refId,
      number,
      soldierLife: '',
      soliderLiftRatio: 0,
    }));
  }

  /** The same where somebody is needed: else the player is told so. */
  get army(): CmdFormationSite[] | undefined {
    const { sites } = this;
    if (sites.length) return sites;
    Game.showTip(FW.G_W('我方尚未上阵兵种'));
    return undefined;
  }
}

function pictureOf(refId: number | undefined): string {
  return RefGame.urlOf(refId ? Game.RefMgr.RefSoldier.getData(refId)?.image : '');
}
