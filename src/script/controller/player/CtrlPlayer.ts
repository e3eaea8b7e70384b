import { clock, stage } from '../../../engine';
import { only } from '../../../framework/base/only';
import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { Amount } from '../../../framework/utils/BigNumberUtil';
import type { CmdPlayer } from '../../../netProto/messages';
import type { Component } from '../../../uikit';
import { Game } from '../../Game';
import { GameCollect } from '../../GameCollect';
import { CtrlImpl } from '../CtrlImpl';
import { EventCenterEventType } from '../EventCenter';
import { CityLooks } from './looks/CityLooks';
import { PanelPlayerlLevelUp } from './PanelPlayerlLevelUp';
import { PanelPlayerlLevelUpAndFunction } from './PanelPlayerlLevelUpAndFunction';

/** What floats where it was won, and flies to its counter. */
type Gain = 'gold' | 'diamond' | 'exp' | 'fightPower';

/** In pixels of its parent; without one, of the stage. */
export interface GainPlace {
  readonly x: number;
  readonly y: number;
  readonly parent?: Component;
  /** Springs up there instead of flying to its counter. */
  readonly noShowFlyTo?: boolean;
  /** Doesn't wait for others that float there. */
  readonly noNeedDelay?: boolean;
}

interface Watched {
  readonly since: number;
  readonly before: Amount;
  readonly place?: GainPlace;
  readonly gain?: Amount;
}

const GAINS: readonly Gain[] = ['gold', 'diamond', 'exp', 'fightPower'];

/** Milliseconds after which a gain has come from something else. */
const WAIT = 3000;

/** Milliseconds until the HUD looks anew at what depends on the level. */
const SETTLING = 1500;
/** There is nothing to celebrate before. */
const FIRST_LEVEL_UP = 2;
/** Before all else that waits for a free screen. */
const FIRST = 1000;

/** What each theme opens. It exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>(['./openers/*.ts', '!./openers/*.test.ts'], { eager: true, import: 'openers' });

/** What happens to the player himself. */
export class CtrlPlayer extends CtrlImpl {
  static override readonly __cname: string = 'CtrlPlayer';

  static get instance(): CtrlPlayer {
    return only(CtrlPlayer);
  }

  readonly cityLooks = new CityLooks();

  private readonly watched = new Map<Gain, Watched>();
  /** What he had before this frame's news. */
  private readonly settled = new Map<Gain, Amount>();
  /** Where a finger was lifted last. */
  private touch = { x: 0, y: 0 };

  constructor() {
    super(openers);
  }

  async onEnterGame(): Promise<void> {
    stage.on('release', this, ({ x, y }) => void (this.touch = { x, y }));
    GameCacheMgr.instance.getCache('CmdPlayer').eventProxy.addListener(EventType.onChange, this, this.noteGains);
    this.noteGains();
  }

  /** The player stands in his city: what he has reached until then is no news. */
  onEnterInApp(): void {
    GameCacheMgr.instance.getCache('CmdPlayer').eventProxy.addListener(EventType.onUpdate, this, this.updateByCmdPlayer);
  }

  onExitGame(): void {
    stage.offAll(this);
    clock.clearAll(this);
    GameCacheMgr.instance.getCache('CmdPlayer').eventProxy.removeCallerListener(this);
    this.watched.clear();
    this.settled.clear();
  }

  // ---- Gains ----

  /**
   * Called before a request, or with the news that brings it: what the player gains floats at the place, else where the
   * last touch has ended.
   */
  showPropertyChange(key: Gain, place?: Partial<GainPlace>): void {
    this.setListenPropertyKey(key);
    this.showPropertyChange1(key, place);
  }

  /** The next gain waits until `showPropertyChange1` tells its place. */
  setListenPropertyKey(key: Gain): void {
    this.watched.set(key, { since: clock.now, before: this.settled.get(key) ?? this.amountOf(key) });
  }

  showPropertyChange1(key: Gain, place?: Partial<GainPlace>): void {
    const watched = this.watched.get(key);
    if (!watched) return;
    this.watched.set(key, { ...watched, place: { ...this.touch, ...place } });
    this.showGain(key);
  }

  private amountOf(key: Gain): Amount {
    return Game.ModelMgr.ModelPlayer.getCmdPlayer()?.[key];
  }

  private noteGains(): void {
    for (const [key, watched] of this.watched) {
      const gain = BigNumberUtil.minus(this.amountOf(key), watched.before);
      if (clock.now - watched.since > WAIT) this.watched.delete(key);
      else if (BigNumberUtil.isGreaterThan(gain, 0)) this.watched.set(key, { ...watched, gain });
      this.showGain(key);
    }
    for (const key of GAINS) this.settled.set(key, this.amountOf(key));
  }

  /** As soon as the gain has come and its place is known. */
  private showGain(key: Gain): void {
    const { gain, place } = this.watched.get(key) ?? {};
    if (!gain || !place) return;
    this.watched.delete(key);
    this.showTip_(key, gain, place);
  }

  /** Also for a new level, which flies nowhere. */
  showTip_(key: Gain | 'level', value: Amount, place: GainPlace): void {
    const { noShowFlyTo, parent, x, y } = place;
    const { CtrlMusic, CtrlTip } = Game.CtrlMgr;
    void CtrlTip.showTipPropertyIntroText(x, y, key, BigNumberUtil.shotNumber(value), parent, place);
    const from = parent?.localToGlobal(x, y) ?? { x, y };
    if (noShowFlyTo) void CtrlTip.showPanelPropertyAni({ ...from, key });
    else CtrlTip.showShouJiAni(from.x, from.y, key);
    if (key === 'exp') CtrlMusic.playSound('bingzhongzhaomu');
  }

  // ---- Levels ----

  private updateByCmdPlayer(_player: CmdPlayer, { diamond, level }: Readonly<Partial<CmdPlayer>>): void {
    if (level === undefined) {
      if (diamond !== undefined) Game.AppSdk.submitDataBalance();
      return;
    }
    Game.AppSdk.submitData('RoleUplevel');
    Game.AppSdk.sendAdjustEvent('Level', level);
    Game.ModelMgr.ModelPlayer.checkLevelData();
    GameCollect.onUpdateLevel();
    clock.once(SETTLING, this, this.dispatchSubmit);
    if (level >= FIRST_LEVEL_UP) this.showPanelPlayerLevelUp();
    else Game.showTip(FW.G_W('恭喜升级！'));
  }

  /** Has the HUD look anew at what depends on the player's level, and on whether he may pay. */
  dispatchSubmit(): void {
    Game.dispatchEvent(EventCenterEventType.subPlayerData);
  }

  /** Celebrates the player's level as soon as no other panel is open, with what it opens and what comes next. */
  showPanelPlayerLevelUp(): void {
    const level = Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0;
    const table = Game.RefMgr.RefLevelUpFunction.getAll();
    const next = table.keys.find((each) => Number(each) > level);
    const [now = [], coming = []] = [level, next].map((each) => table.get(each ?? '')?.map(({ data }) => data));
    const tlData = [...now, ...coming];
    const { GamePanelMgr } = FW;
    if (!tlData.length) GamePanelMgr.addGamePanelAwaitList(PanelPlayerlLevelUp, { level }, FIRST);
    else GamePanelMgr.addGamePanelAwaitList(PanelPlayerlLevelUpAndFunction, { level, tlData, nextTips: !now.length }, FIRST);
  }
}
