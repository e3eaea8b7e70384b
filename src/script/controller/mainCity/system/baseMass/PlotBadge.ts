import { clock, stopTweens, tween } from '../../../../../engine';
import { FW } from '../../../../../framework/FW';
import type { CmdBattlingMass } from '../../../../../netProto/messages';
import type { Component, UIObject, ViewAt } from '../../../../../uikit';
import { Game } from '../../../../Game';
import { RefGame } from '../../../../ref/RefGame';

interface Plot {
  readonly x: number;
  readonly y: number;
  fight(): void;
}

// Milliseconds
const REVEAL = 1500;
const FADE_IN = 500;

/** Tells that a plot is fought for, and how far the player has come. */
export class PlotBadge {
  /** It has just been unlocked: taps wait until that has been seen. */
  isRevealing = false;

  private readonly com: ViewAt<'ui://mainCity/组件_地块开启中'>;
  /** Address of the era's effect that it shows, or will show. */
  private effect: string | undefined;
  /** Counts the effects, so that one that comes late is known. */
  private effects = 0;

  constructor(
    layer: Component,
    private readonly plot: Plot,
    { baseMassId, index, progress }: CmdBattlingMass,
    isNew: boolean,
  ) {
    const com = (this.com = FW.PackageMgr.getOrCreateCom2('ui://mainCity/组件_地块开启中')!);
    const battles = Game.ModelMgr.ModelBaseMass.getTlRefBassOpenChapter(baseMassId, index).length;
    com.tm('pogress_open').max = battles;
    com.tmc('进度').isOn = battles > 1;
    com.tmc('新手').selectedPage = '否';
    com.tmc('特效显示').isOn = isNew;
    com.setXY(plot.x, plot.y);
    layer.addChild(com);
    this.progress = progress;
    this.updateEra();
    this.isRevealing = isNew;
    if (isNew) clock.once(REVEAL, this, this.appear);
    else this.appear();
  }

  destroy(): void {
    clock.clearAll(this);
    stopTweens(this.com);
    this.effects++;
    this.com.tm('effect').removeChildren(true);
    this.com.getTransition('t0').stop();
    FW.PackageMgr.returnToPool2(this.com);
  }

  set progress(progress: number) {
    this.com.tm('pogress_open').value = progress;
  }

  set visible(visible: boolean) {
    this.com.visible = visible;
  }

  private appear(): void {
    const { com } = this;
    this.isRevealing = false;
    com.tmc('特效显示').selectedPage = 'no';
    com.alpha = 0;
    tween(com, { alpha: 1 }, FADE_IN);
    com.getTransition('t0').play();
  }

  /** Each era has its own sign. */
  updateEra(): void {
    const era = Game.ModelMgr.ModelPlayer.eraAt();
    if (!era) return;
    this.com.tm('icon').url = RefGame.urlOf(era.massBattleIcon);
    const { massBattleIconEffect: effect } = era;
    if (effect !== this.effect) void this.showEffect(effect);
  }

  private async showEffect(address: string | undefined): Promise<void> {
    this.effect = address;
    const turn = ++this.effects;
    const holder = this.com.tm('effect');
    holder.removeChildren(true);
    const effect = address && (await FW.PackageMgr.createObject(address));
    if (!effect) return;
    if (turn === this.effects) holder.addChild(effect);
    else effect.dispose();
  }

  /** What the tutorial points at. */
  get button(): UIObject | undefined {
    return this.com.tmc('新手').selectedPage === '是' ? this.com.tm('按钮_透明') : undefined;
  }

  showGuideTouch(): void {
    this.com.tmc('新手').selectedPage = '是';
    this.com.tm('按钮_透明').setClick(this.plot, this.plot.fight);
  }
}
