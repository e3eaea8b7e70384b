import { FW } from '../../../../framework/FW';
import type { Component } from '../../../../uikit';
import { Game } from '../../../Game';
import { MainCitySelectData } from '../../mainCity/MainCitySelectData';

/** Milliseconds of a tick, in which all other times here are counted. */
export const TICK = 200;
const SHOW = 25;
const HIDE = 50;
/** Where the count begins after the player has done something else: 10 seconds before the finger comes. */
const REST = -25;

/**
 * Points at the next step of a player who doesn't know what to do: 5 seconds long, and again after 5 seconds. There is only
 * one finger, which belongs to others while it is somewhere else.
 */
export class FingerHint {
  private ticks = 0;
  private rests = false;
  private isWanted = false;

  constructor(
    private readonly anchor: Component,
    /** Shows the next step in the city if the player can do it at once. */
    private readonly showStep: () => boolean,
  ) {}

  private get isHere(): boolean {
    const { CtrlGuide, CtrlMainCity } = Game.CtrlMgr;
    return CtrlMainCity.hint.isReminder || CtrlGuide.getCustomGuideComParent() === this.anchor;
  }

  private get isElsewhere(): boolean {
    const { CtrlGuide, CtrlMainCity } = Game.CtrlMgr;
    return CtrlMainCity.hint.isShowHeChengGuide || !!CtrlGuide.getCustomGuideComParent();
  }

  private show(): void {
    Game.CtrlMgr.CtrlGuide.removeCustomGuideCom();
    if (!this.showStep()) Game.CtrlMgr.CtrlGuide.addCustomGuideCom(this.anchor);
  }

  hide(): void {
    if (!this.isHere) return;
    const { CtrlGuide, CtrlMainCity } = Game.CtrlMgr;
    if (CtrlMainCity.hint.isReminder) CtrlMainCity.hint.removeGuideArrowFinger();
    else CtrlGuide.removeCustomGuideCom();
  }

  /** The player has done something: it comes after a pause. */
  rest(): void {
    this.rests = true;
    this.hide();
  }

  restart(): void {
    this.rests = false;
    this.ticks = 0;
    this.hide();
  }

  /** It comes as soon as no panel is open. */
  force(isWanted: boolean): void {
    this.isWanted = isWanted;
  }

  tick(): void {
    if (Game.CtrlMgr.CtrlGuide.isGuideRunning) {
      this.isWanted = false;
      this.rest();
      return;
    }
    const isCovered = !!FW.GamePanelMgr.getRunningGamePanel();
    if (this.isWanted) {
      if (isCovered) return this.hide();
      if (!this.isHere) this.show();
      Object.assign(this, { ticks: SHOW, rests: true, isWanted: false });
      return;
    }
    if (isCovered || Game.onWorld || MainCitySelectData.instance.selectEntityId) this.rests = true;
    this.ticks++;
    if (this.isHere) {
      if (this.ticks > HIDE) this.hide();
    } else if (this.isElsewhere) this.rests = true;
    else this.wait();
    if (this.ticks > HIDE) this.ticks = 0;
  }

  private wait(): void {
    if (this.rests) Object.assign(this, { ticks: REST, rests: false });
    if (this.ticks >= SHOW) this.show();
  }
}
