import { clock, stage } from '../../engine';
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { Point } from '../../framework/utils/DiamondMap';
import type { CmdFormation, CmdFormationSite } from '../../netProto/messages';
import { SoldierFace } from '../../script/controller/SoldierFace/SoldierFace';
import { Game } from '../../script/Game';
import { SoldierShowType, SoldierType } from '../../script/view/faces/soldierLook';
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

/** Milliseconds of a frame for sites that aren't needed yet. */
const MOST_PREPARING = 2;

/** Sites of defenders may be numbered from here on. */
const DEFENCE = 1000;

/** What is left of a life is told in thousandths. */
const PERCENT = 10;

/** Shows two armies as they will meet: the sites of the player's own, which he can tap, and whoever waits for them. */
export class ArmyField {
  private readonly sites: Site[];
  private readonly enemies: Soldier[] = [];
  /** Of sites that are ready for soldiers, and of enemies. */
  private readonly bars = new Map<Site | Soldier, Bar>();
  /** Where everybody would stand in a battle, from the middle of the screen. */
  private readonly places = new Map<Site | Soldier, Point>();
  /** Of the room that there was when they were placed. */
  private height = 0;
  private scale = 1;
  /** Kinds that stand on the sites; 0 for none. */
  private readonly shown: number[];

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
    this.shown = this.sites.map(() => 0);
    clock.frameLoop(1, this, this.prepare);
  }

  release(): void {
    clock.clearAll(this);
    for (const [i, site] of this.sites.entries()) {
      this.stand(i);
      const area = site.tm('按钮_位置点击');
      area.removeClick();
      area.removeOn('press');
      this.giveBack(site, site.tm('组件_战场_出征_士兵'));
    }
    for (const enemy of this.enemies) this.giveBack(enemy, enemy);
  }

  /** Making them takes longest when the screen opens: the next field gets the same ones. */
  private giveBack(place: Site | Soldier, view: Soldier): void {
    const bar = this.bars.get(place);
    if (bar) lower(view, bar);
    place.removeFromParent();
    FW.PackageMgr.returnToPool2(place);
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
    const { height, width } = stage;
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
    this.scale = scale;
    for (const [view, { x, y }] of this.places) {
      view.setScale(scale);
      view.setXY(width / 2 + x * scale, (height - needed * scale) / 2 + (y - top) * scale);
    }
    for (const view of this.bars.keys()) this.placeBar(view);
  }

  /** Nobody hides what those behind him are worth. */
  private raise(place: Site | Soldier, view: Soldier): Bar {
    const bar = barOf(view);
    this.bars.set(place, bar);
    bar.sortingOrder = BAR.order;
    bar.touchable = false;
    this.node.addChild(bar);
    this.placeBar(place);
    return bar;
  }

  private placeBar(place: Site | Soldier): void {
    const bar = this.bars.get(place)!;
    bar.setScale(this.scale);
    bar.setXY(place.x + BAR.x * this.scale, place.y + BAR.y * this.scale);
  }

  // ---- The player's army ----

  /** Makes sites ready for soldiers before the player needs them, a few a frame: all at once may hold up the game. */
  private prepare(): void {
    const begun = performance.now();
    for (const [i, site] of this.sites.entries()) {
      if (this.bars.has(site)) continue;
      this.barAt(i);
      if (performance.now() - begun > MOST_PREPARING) return;
    }
    clock.clear(this, this.prepare);
  }

  private barAt(i: number): Bar {
    const site = this.sites[i]!;
    const known = this.bars.get(site);
    if (known) return known;
    const bar = this.raise(site, site.tm('组件_战场_出征_士兵'));
    bar.visible = false;
    return bar;
  }

  update(troops: Troops, worth: Worth): void {
    this.arrange();
    for (const [i, site] of this.sites.entries()) {
      const units = troops.at(i);
      const capacity = troops.capacities[i] ?? 0;
      const [first] = units;
      site.visible = capacity > 0;
      const count = capacity > 1 ? `${Math.min(units.length, capacity)}/${capacity}` : '';
      site.tm('文本_空位').text = count;
      if (first) {
        const bar = this.barAt(i);
        bar.tm('title').text = count || BigNumberUtil.shotNumber(worth.life(first.refId), 1);
        bar.tmc('数值').selectedPage = count ? '人数' : '生命';
      }
      this.stand(i, first?.refId);
    }
  }

  private stand(i: number, kind = 0): void {
    if (this.shown[i] === kind) return;
    this.shown[i] = kind;
    const site = this.sites[i]!;
    const view = site.tm('组件_战场_出征_士兵');
    const bar = this.barAt(i);
    site.tmc('显示士兵').isOn = !!kind;
    bar.visible = !!kind;
    bar.tm('条').value = 100;
    if (kind) show(view, kind, SoldierType.attack);
    else view.tm('组件_通用_士兵').resetItem();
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
      this.raise(view, view);
    }
  }
}

const barOf = (view: Soldier) => view.tm('组件_士兵_进度条');
type Bar = ReturnType<typeof barOf>;

/** Back to whom it belongs, with whom it is kept or disposed of. */
function lower(view: Soldier, bar: Bar): void {
  bar.setScale(1);
  view.addChild(bar);
}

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
  // What is left of the boss of an exercise isn't told, and armies that were saved have no lives
  bar.visible = !(isBoss && isExercise) && !!(soliderLiftRatio || Number(soldierLife));
  view.tmc('boss').isOn = isBoss;
  view.tmc('世界boss').isOn = BattleHelp.isWorldBoss(soldierRefId);
  const percent = soliderLiftRatio / PERCENT;
  bar.tm('条').value = soliderLiftRatio ? percent : 100;
  bar.tm('title').text = soliderLiftRatio ? `${percent}%` : BigNumberUtil.shotNumber(soldierLife, 1);
  view.tm('组件_士兵_数量').visible = number > 1;
  view.tm('组件_士兵_数量', 'count').text = `${number}/${number}`;
}
