import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { Point } from '../../framework/utils/DiamondMap';
import type { CmdFormation, CmdFormationSite } from '../../netProto/messages';
import { SoldierFace } from '../../script/controller/SoldierFace/SoldierFace';
import { Game } from '../../script/Game';
import { SoldierShowType, SoldierType } from '../../script/view/faces/soldierLook';
import { Root } from '../../uikit';
import type { Component, UIObject, ViewAt } from '../../uikit';
import { BattleHelp } from '../battle/BattleHelp';
import type { Troops } from './Troops';
import type { Worth } from './worth';

type Soldier = ViewAt<'ui://battle/组件_战场_出征_士兵'>;
type Site = ViewAt<'ui://battle/组件_战场_出征_士兵_底座'>;

/** There is less room than in a battle, and heroes stand at the side. */
const LARGEST = 0.8;
// Pixels that a soldier needs above his feet, and below them for what he is worth
const ABOVE = 130;
const BELOW = 54;

/** Pixels from the feet of soldiers to their middle, and from there to where a finger still means them. */
const WAIST = 40;
const REACH = 80;

/** What soldiers are worth is read from bars that lie over everybody, this far from their feet. */
const BAR = { x: -52, y: 18, order: 10_000 };

/** Sites of defenders may be numbered from here on. */
const DEFENCE = 1000;

/** What is left of a life is told in thousandths. */
const PERCENT = 10;

/** Shows two armies as they will meet: the sites of the player's own, which he can tap, and whoever waits for them. */
export class ArmyField {
  private readonly sites: Site[];
  private readonly bars: Bar[];
  private readonly enemies: Soldier[] = [];
  private readonly enemyBars: Bar[] = [];
  /** Where everybody would stand in a battle, from the middle of the screen. */
  private readonly places = new Map<Site | Soldier, Point>();
  /** Of the room that there was when they were placed. */
  private height = 0;
  /** Kinds that stand on the sites. */
  private readonly shown: (number | undefined)[] = [];

  constructor(
    private readonly node: Component,
    count: number,
    isAttack = true,
  ) {
    const places = BattleHelp.getTlSoldierPlace(count, isAttack) ?? [];
    this.sites = places.map((place) => {
      const site = FW.PackageMgr.getOrCreateCom2('ui://battle/组件_战场_出征_士兵_底座')!;
      this.put(site, place);
      return site;
    });
    this.bars = this.sites.map((site) => this.raise(site.tm('组件_战场_出征_士兵')));
  }

  /** Nobody hides what those behind him are worth. */
  private raise(view: Soldier): Bar {
    const bar = barOf(view);
    bar.sortingOrder = BAR.order;
    bar.touchable = false;
    this.node.addChild(bar);
    return bar;
  }

  release(): void {
    for (const view of [...this.sites, ...this.bars, ...this.enemies, ...this.enemyBars]) {
      view.removeFromParent();
      view.dispose();
    }
  }

  /** The site at a point of the stage; -1 for none. */
  siteAt(x: number, y: number): number {
    const distances = this.sites.map((site) => {
      const middle = site.localToGlobal(0, -WAIST);
      return Math.hypot(x - middle.x, y - middle.y);
    });
    const nearest = Math.min(...distances);
    return nearest < REACH ? distances.indexOf(nearest) : -1;
  }

  /** What takes the touches of each site. */
  get areas(): readonly UIObject[] {
    return this.sites.map((site) => site.tm('按钮_位置点击'));
  }

  private put(view: Site | Soldier, { x, y }: Readonly<Point>): void {
    const { height, width } = Root.instance;
    this.places.set(view, { x: x - width / 2, y: y - height / 2 });
    // Whoever stands further down stands in front
    view.sortingOrder = Math.max(1, Math.round(y));
    this.node.addChild(view);
    this.height = 0;
  }

  /** Both armies fill the room that there is. */
  private arrange(): void {
    const { height, width } = this.node;
    if (height === this.height) return;
    this.height = height;
    const rows = [...this.places.values()].map(({ y }) => y);
    const top = Math.min(...rows) - ABOVE;
    const needed = Math.max(...rows) + BELOW - top;
    const scale = Math.min(LARGEST, height / needed);
    for (const [view, { x, y }] of this.places) {
      view.setScale(scale);
      view.setXY(width / 2 + x * scale, (height - needed * scale) / 2 + (y - top) * scale);
    }
    const bars = [...this.bars, ...this.enemyBars];
    for (const [i, { x, y }] of [...this.sites, ...this.enemies].entries()) {
      bars[i]!.setScale(scale);
      bars[i]!.setXY(x + BAR.x * scale, y + BAR.y * scale);
    }
  }

  // ---- The player's army ----

  update(troops: Troops, worth: Worth): void {
    this.arrange();
    for (const [i, site] of this.sites.entries()) {
      const units = troops.at(i);
      const capacity = troops.capacities[i] ?? 0;
      const [first] = units;
      const count = capacity > 1 ? `${Math.min(units.length, capacity)}/${capacity}` : '';
      site.tmc('显示士兵').selectedPage = first ? '是' : '否';
      site.tm('文本_空位').text = count;
      const bar = this.bars[i]!;
      bar.visible = !!first;
      if (first) {
        bar.tm('title').text = count || BigNumberUtil.shotNumber(worth.life(first.refId), 1);
        bar.tm('条').value = 100;
      }
      this.stand(i, site.tm('组件_战场_出征_士兵'), first?.refId);
    }
  }

  private stand(i: number, view: Soldier, kind: number | undefined): void {
    if (this.shown[i] === kind) return;
    this.shown[i] = kind;
    if (kind) show(view, kind, SoldierType.attack);
    else view.tm('组件_通用_士兵').resetItem();
  }

  /** Those of a fixed army have come to stay; 0 leaves a site out. */
  fix(kinds: readonly (number | undefined)[]): void {
    for (const [i, site] of this.sites.entries()) {
      const kind = kinds[i];
      site.visible = kind !== 0;
      site.tmc('显示士兵').selectedPage = kind ? '是' : '否';
      this.bars[i]!.visible = !!kind;
      this.stand(i, site.tm('组件_战场_出征_士兵'), kind);
    }
  }

  writeLife(i: number, life: bigint | number): void {
    this.bars[i]!.tm('title').text = BigNumberUtil.shotNumber(life, 1);
  }

  // ---- The others ----

  showEnemies(formation: CmdFormation | null | undefined, isExercise = false): void {
    const sites = formation?.tlCmdFormationBatch[0]?.tlCmdFormationSite ?? [];
    const count = formation?.formationSiteNum || Math.max(0, ...sites.map(({ site }) => site % DEFENCE));
    for (const site of sites) {
      const place = BattleHelp.getSoldierPlaceByIdx(count, site.site, false);
      if (!place) continue;
      const view = FW.PackageMgr.getOrCreateCom2('ui://battle/组件_战场_出征_士兵')!;
      this.enemies.push(view);
      this.put(view, place);
      show(view, site.soldierRefId, SoldierType.def);
      showStrength(view, site, isExercise);
      this.enemyBars.push(this.raise(view));
    }
  }
}

const barOf = (view: Soldier) => view.tm('组件_士兵_进度条');
type Bar = ReturnType<typeof barOf>;

function show(view: Soldier, kind: number, side: SoldierType): void {
  const action = SoldierFace.getBattleStandActionType(kind);
  view.tm('组件_通用_士兵').updateAniByRefId(kind, side, action, SoldierShowType.battle);
  SoldierFace.playSoldierStandMoveEffect(kind, view);
}

function showStrength(
  view: Soldier,
  { number, soldierLife, soldierRefId, soliderLiftRatio }: CmdFormationSite,
  isExercise: boolean,
): void {
  const bar = barOf(view);
  const isBoss = Game.ModelMgr.ModelSoldier.isSoldierBoss(soldierRefId);
  // What is left of the boss of an exercise isn't told
  bar.visible = !(isBoss && isExercise);
  view.tmc('boss').selectedPage = isBoss ? '是' : '否';
  view.tmc('世界boss').selectedPage = BattleHelp.isWorldBoss(soldierRefId) ? '是' : '否';
  const percent = soliderLiftRatio / PERCENT;
  bar.tm('条').value = soliderLiftRatio ? percent : 100;
  bar.tm('title').text = soliderLiftRatio ? `${percent}%` : BigNumberUtil.shotNumber(soldierLife, 1);
  view.tm('组件_士兵_数量').visible = number > 1;
  view.tm('组件_士兵_数量', 'count').text = `${number}/${number}`;
}
