import { clock, tween } from '../../engine';
import { FW } from '../../framework/FW';
import { SoldierFace } from '../../script/controller/SoldierFace/SoldierFace';
import { Game } from '../../script/Game';
import { SoldierActionType, SoldierShowType, SoldierType } from '../../script/view/faces/soldierLook';
import type { Component, UIObject, ViewAt } from '../../uikit';

const LAND = 'ui://battleMapBg/组件_地图移动_远征';
const ARMIES = 'ui://effect_yuanzhengxingdong/com_effect_yuanzheng_budui_普通收集';
const RUSH = 'ui://effect_yuanzhengxingdong/com_effect_yuanzheng_budui_加速收集';

const OWN = ['组件_士兵1', '组件_士兵2', '组件_士兵3'] as const;
const ENEMIES = ['组件_敌军1', '组件_敌军2'] as const;
const FIGURES = ['士兵0', '士兵1', '士兵2'] as const;

/** Who goes for a hero of a profession, and for none. */
const SOLDIERS: Readonly<Record<number, number>> = { 1: 200_100, 2: 201_099, 3: 202_097, 4: 201_099 };
const ANYBODY = 200_100;

// Milliseconds
const TICK = 100;
const FIGHT = 5000;
const RUSHING = 5000;
const REST = 400;
const DRAW = 100;
const MEDAL_FLIGHT = 700;

/** What each side throws, and for how long it flies. */
const SHOTS = {
  own: { thrown: 'ui://effect_yuanzhengxingdong/com_skill_atk', hit: 'ui://effect_yuanzhengxingdong/com_skill_atk_hit', ms: 200 },
  enemy: {
    thrown: 'ui://effect_yuanzhengxingdong/com_skill_def',
    hit: 'ui://effect_yuanzhengxingdong/com_skill_def_hit',
    ms: 500,
  },
} as const;
const MEDAL = 'ui://effect_yuanzhengxingdong/com_medal';

/** Pixels from the feet of a figure to its middle. */
const WAIST = 34;

type Armies = ViewAt<typeof ARMIES>;
type Slot = (typeof OWN)[number] | (typeof ENEMIES)[number];
type Point = { readonly x: number; readonly y: number };

/** Where the battle is shown, and who hears of it. */
interface Screen {
  readonly stage: Component;
  /** Lies over all else; loot flies there. */
  readonly sky: Component;
  /** Where loot is kept. */
  readonly chest: UIObject;
  /** The land that they go through, from 1. */
  area(): number;
  /** Whether it brings anything. */
  isGathering(): boolean;
  /** A fight has been won, and the next one is some steps away. */
  onWon(): unknown;
  /** One of the heroes may call out. */
  onBegin(): unknown;
}

/**
 * The soldiers of the chosen heroes fight their way through the land, for as long as somebody looks: it shows no fight of the
 * server's. All views come from the pool and are back there after `release`, whatever it is doing then.
 */
export class IdleBattle {
  /** Plays a fast battle. */
  isRushing = false;
  private land: ViewAt<typeof LAND> | undefined;
  private armies: Armies | undefined;
  private released = false;
  private isMarching = false;
  private readonly soldiers: number[] = OWN.map(() => ANYBODY);
  /** What they do, by their places. */
  private readonly poses: string[] = [];
  /** Until when somebody rests after a blow, by the engine's clock. */
  private readonly rests = new Map<Slot, number>();
  /** What flies or flashes now. */
  private readonly passing = new Set<Component>();
  /** From the middle of the armies to the sky, and where loot ends there. */
  private way = { x: 0, y: 0, end: { x: 0, y: 0 } };

  constructor(private readonly screen: Screen) {}

  async begin(): Promise<void> {
    const land = await this.fetch(LAND);
    if (!land) return;
    const { stage } = this.screen;
    this.land = land;
    stage.addChildAt(land, 0);
    land.setXY((stage.width - land.width) / 2, (stage.height - land.height) / 2);
    const armies = await this.fetch(ARMIES);
    if (!armies) return;
    this.armies = armies;
    stage.addChildAt(armies, 1);
    armies.setXY(stage.width / 2, stage.height / 2);
    const { chest, sky } = this.screen;
    const place = armies.localToGlobal();
    const end = chest.localToGlobal(chest.width / 2, chest.height / 2);
    this.way = { ...sky.globalToLocal(place.x, place.y), end: sky.globalToLocal(end.x, end.y) };
    this.fight();
  }

  release(): void {
    this.released = true;
    clock.clearAll(this);
    this.land?.getTransition('t0').stop();
    for (const view of [...this.passing, this.armies, this.land]) if (view) this.giveBack(view);
    this.armies = this.land = undefined;
  }

  /** Nothing when nobody waits for it any more. */
  private async fetch<A extends string>(address: A): Promise<ViewAt<A> | undefined> {
    const view = await FW.PackageMgr.getOrCreateCom(address);
    if (!view || !this.released) return view;
    FW.PackageMgr.returnToPool2(view as UIObject);
    return undefined;
  }

  private giveBack(view: Component): void {
    this.passing.delete(view);
    FW.PackageMgr.returnToPool2(view);
  }

  // ---- Soldiers ----

  /** Those of the hero who has a place, from 1. */
  setHero(index: number, heroId: number): void {
    const hero = Game.RefMgr.RefHero.getData(heroId);
    if (!hero || !OWN[index - 1]) return;
    this.soldiers[index - 1] = SOLDIERS[hero.zhiye] ?? ANYBODY;
    this.pose(index - 1);
  }

  private pose(place: number, action?: SoldierActionType): void {
    if (!this.armies) return;
    const soldier = this.soldiers[place]!;
    const does = action ?? (this.isMarching ? SoldierActionType.move : SoldierFace.getBattleStandActionType(soldier));
    const pose = `${soldier} ${does}`;
    if (this.poses[place] === pose) return;
    this.poses[place] = pose;
    const slot = this.armies.tm(OWN[place]!);
    for (const name of FIGURES) slot.tm(name).updateAniByRefId(soldier, SoldierType.attack, does, SoldierShowType.battle);
  }

  private poseAll(): void {
    for (const place of OWN.keys()) this.pose(place);
  }

  // ---- One fight after the other ----

  private fight(): void {
    if (!this.armies) return;
    this.isMarching = false;
    this.showArea();
    this.showEnemies(true);
    this.poseAll();
    clock.loop(TICK, this, this.exchange);
    clock.once(FIGHT, this, this.win);
  }

  /** Also once the server has told where they are, which may be after they have begun. */
  showArea(): void {
    const area = `${this.screen.area()}`;
    this.armies?.tmc('地图').select(area);
    this.land?.tmc('地图').select(area);
  }

  private win(): void {
    clock.clear(this, this.exchange);
    this.march();
    this.screen.onWon();
    this.land!.getTransition('t0').play(() => {
      this.screen.onBegin();
      this.fight();
    });
  }

  private march(): void {
    this.isMarching = true;
    this.showEnemies(false);
    this.poseAll();
  }

  private showEnemies(shown: boolean): void {
    for (const name of ENEMIES) this.armies!.tm(name).visible = shown;
  }

  /** A fast battle: they run through the land instead, and then `done` is called. Without a battle to show it is at once. */
  rush(done: () => unknown): void {
    const { armies, land, screen } = this;
    if (!armies || !land) return void done();
    clock.clearAll(this);
    this.isRushing = true;
    this.march();
    land.getTransition('t0').play(undefined, -1);
    const loot = FW.PackageMgr.getOrCreateCom2(RUSH);
    if (loot) {
      this.passing.add(loot);
      screen.stage.addChild(loot);
      loot.setXY(screen.stage.width / 2, screen.stage.height / 2);
    }
    clock.once(RUSHING, this, () => {
      if (loot) this.giveBack(loot);
      land.getTransition('t0').stop();
      this.isRushing = false;
      done();
      this.fight();
    });
  }

  // ---- Blows ----

  private exchange(): void {
    for (const [place, name] of OWN.entries())
      if (this.strikes(name)) {
        this.pose(place, SoldierActionType.attack);
        clock.once(DRAW, this, () => this.shoot(name, any(ENEMIES), 'own'), [], false);
      }
    for (const name of ENEMIES) if (this.strikes(name)) this.shoot(name, any(OWN), 'enemy');
  }

  private strikes(name: Slot): boolean {
    if ((this.rests.get(name) ?? 0) > clock.now || Math.random() < 0.5) return false;
    this.rests.set(name, clock.now + REST);
    return true;
  }

  /** Each figure of a group at one of another. */
  private shoot(from: Slot, to: Slot, side: keyof typeof SHOTS): void {
    const { hit, ms, thrown } = SHOTS[side];
    const stage = this.armies!;
    for (const [i, name] of FIGURES.entries()) {
      const [start, end] = [this.placeOf(from, name), this.placeOf(to, FIGURES[(i + 1) % FIGURES.length]!)];
      const shot = this.fly(thrown, stage, start, end, ms, () => {
        this.flash(hit, end);
        if (side === 'own' && this.screen.isGathering()) this.loot(end);
      });
      if (shot) shot.rotation = (Math.atan2(end.y - start.y, end.x - start.x) * 180) / Math.PI;
    }
  }

  /** From the middle of the armies. */
  private placeOf(slot: Slot, figure: (typeof FIGURES)[number]): Point {
    const group = this.armies!.tm(slot);
    const { x, y } = group.getChild(figure)!;
    return { x: group.x + x, y: group.y + y - WAIST };
  }

  private fly(
    address: string,
    layer: Component,
    from: Point,
    to: Point,
    ms: number,
    done?: () => unknown,
  ): Component | undefined {
    const view = FW.PackageMgr.getOrCreateCom2(address) as Component | undefined;
    if (!view) return undefined;
    this.passing.add(view);
    view.setXY(from.x, from.y);
    layer.addChild(view);
    tween(view, { x: to.x, y: to.y }, ms, {
      done: () => {
        this.giveBack(view);
        done?.();
      },
    });
    return view;
  }

  private flash(address: (typeof SHOTS)[keyof typeof SHOTS]['hit'], at: Point): void {
    const view = FW.PackageMgr.getOrCreateCom2(address);
    if (!view) return;
    this.passing.add(view);
    view.setXY(at.x, at.y);
    this.armies!.addChild(view);
    view.getTransition('t0').play(() => this.giveBack(view));
  }

  private loot({ x, y }: Point): void {
    const { end, x: left, y: top } = this.way;
    this.fly(MEDAL, this.screen.sky, { x: left + x, y: top + y }, end, MEDAL_FLIGHT);
  }
}

const any = <T>(all: readonly T[]): T => all[Math.floor(Math.random() * all.length)]!;
