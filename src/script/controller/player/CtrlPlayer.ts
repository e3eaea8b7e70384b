import { clock, stage } from '../../../engine';
import { only } from '../../../framework/base/only';
import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { Amount } from '../../../framework/utils/BigNumberUtil';
import type { Component } from '../../../uikit';
import { Game } from '../../Game';
import { CtrlImpl } from '../CtrlImpl';

/** What floats where it was won, and flies to its counter. */
type Gain = 'gold' | 'diamond' | 'exp' | 'fightPower';

/** In pixels of its parent; without one, of the stage. */
export interface GainPlace {
  readonly x: number;
  readonly y: number;
  readonly parent?: Component;
}

interface Watched {
  readonly since: number;
  readonly before: Amount;
  readonly place?: GainPlace;
}

/** Milliseconds after which a gain has come from something else. */
const WAIT = 3000;

/** What happens to the player himself. */
export class CtrlPlayer extends CtrlImpl {
  static override readonly __cname: string = 'CtrlPlayer';

  static get instance(): CtrlPlayer {
    return only(CtrlPlayer);
  }

  private readonly watched = new Map<Gain, Watched>();
  /** Where a finger was lifted last. */
  private touch = { x: 0, y: 0 };

  async onEnterGame(): Promise<void> {
    stage.on('release', this, ({ x, y }) => void (this.touch = { x, y }));
    GameCacheMgr.instance.getCache('CmdPlayer').eventProxy.addListener(EventType.onChange, this, () => {
      for (const key of this.watched.keys()) this.showGain(key);
    });
  }

  onExitGame(): void {
    stage.offAll(this);
    GameCacheMgr.instance.getCache('CmdPlayer').eventProxy.removeCallerListener(this);
    this.watched.clear();
  }

  // ---- Gains ----

  /** Called before a request: what its answer brings floats at the place, else where the last touch has ended. */
  showPropertyChange(key: Gain, place?: GainPlace): void {
    this.setListenPropertyKey(key);
    this.showPropertyChange1(key, place);
  }

  /** The next gain waits until `showPropertyChange1` tells its place. */
  setListenPropertyKey(key: Gain): void {
    this.watched.set(key, { since: clock.now, before: this.amountOf(key) });
  }

  showPropertyChange1(key: Gain, place: GainPlace = this.touch): void {
    const watched = this.watched.get(key);
    if (!watched) return;
    this.watched.set(key, { ...watched, place });
    this.showGain(key);
  }

  private amountOf(key: Gain): Amount {
    return Game.ModelMgr.ModelPlayer.getCmdPlayer()?.[key];
  }

  /** As soon as the gain has come and its place is known. */
  private showGain(key: Gain): void {
    const { since, before, place } = this.watched.get(key)!;
    const isLate = clock.now - since > WAIT;
    const gain = BigNumberUtil.minus(this.amountOf(key), before);
    const hasRisen = BigNumberUtil.isGreaterThan(gain, 0);
    if (isLate || (place && hasRisen)) this.watched.delete(key);
    if (!isLate && place && hasRisen) this.showTip_(key, gain, place);
  }

  /** Also for a new level, which flies nowhere. */
  showTip_(key: Gain | 'level', value: Amount, { x, y, parent }: GainPlace): void {
    const { CtrlMusic, CtrlTip } = Game.CtrlMgr;
    void CtrlTip.showTipPropertyIntroText(x, y, key, BigNumberUtil.shotNumber(value), parent);
    const from = parent?.localToGlobal(x, y) ?? { x, y };
    CtrlTip.showShouJiAni(from.x, from.y, key);
    if (key === 'exp') CtrlMusic.playSound('bingzhongzhaomu');
  }
}
