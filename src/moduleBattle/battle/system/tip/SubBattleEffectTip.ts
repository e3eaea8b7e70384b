/*
 * Shows a number for each effect on one army, in a look chosen by critical hit, dodge or the buff
 * behind it. A tip is taken from the pool, filled, placed and noted in tips with a deadline before
 * its animation starts. Normally the end of the animation returns it; update collects those that
 * overstay, and destroy the rest. All three ways go through drop.
 */
import { FW } from '../../../../framework/FW';
import { BigNumberUtil } from '../../../../framework/utils/BigNumberUtil';
import type { CmdBattleSiteEffect } from '../../../../netProto/messages';
import { CmdBattleEffectEnum } from '../../../../netProto/CmdInterface';
import { Game } from '../../../../script/Game';
import type { ViewAt } from '../../../../uikit';
import type { ComBattlePosition } from '../../com/ComBattlePosition';
import type { ComBattleSoldier } from '../../com/ComBattleSoldier';
import type { EntityBattleSoldier } from '../../entity/EntityBattleSoldier';
import { SubBattleBase } from '../../SubBattleBase';
import type { SystemBattleEffectTip } from './SystemBattleEffectTip';

const PLAIN = 'ui://battle/组件_飘字_hp';
const CRIT = 'ui://battle/组件_飘字_hp_暴击';
const DODGE = 'ui://battle/组件_飘字_hp_闪避';
const CRIT_DODGE = 'ui://battle/组件_飘字_hp_暴击_闪避';

type Tip = ViewAt<typeof PLAIN>;

// Milliseconds
const AFTER_BUFF = 600;
/**
 * Slack after the animation's planned end before a tip counts as stuck.
 */
const MARGIN = 300;

/** Numbers that fly off one army. */
export class SubBattleEffectTip extends SubBattleBase<SystemBattleEffectTip> {
  static override readonly __cname: string = 'SubBattleEffectTip';

  /** Those on the field, with the times by which they must be gone. */
  private readonly tips = new Map<Tip, number>();

  constructor(
    system: SystemBattleEffectTip,
    entity: EntityBattleSoldier,
    private readonly coms: [ComBattleSoldier, ComBattlePosition],
  ) {
    super(system, entity);
  }

  showEffectTip(effect: CmdBattleSiteEffect, delay: number): void {
    const [{ initX, initY }, { x, y }] = this.coms;
    const { isHome, url } = this.lookOf(effect);
    // The address may come from a reference table, so if it yields no view the plain tip is used
    // instead.
    const tip = (FW.PackageMgr.getOrCreateCom2(url) ?? FW.PackageMgr.getOrCreateCom2(PLAIN)) as Tip | undefined;
    if (!tip) return;
    tip.tm('组件_飘字', 'font_hp').text = textOf(effect);
    // Where the buff shows itself, and after it
    if (isHome) tip.setXY(initX, initY);
    else tip.setXY(x, y);
    this.system.getGCompont()!.addChild(tip);
    const wait = delay + (isHome ? AFTER_BUFF : 0);
    const move = tip.getTransition('t0');
    // For a delay of 100, a buff's extra 600 and an animation of 1000, the deadline is 1000 + 300
    // + 700 = 2000 from now. The entry must exist before play, because drop ignores a tip that
    // isn't in the map.
    this.tips.set(tip, this.ecs.getTime() + move.length + MARGIN + wait);
    move.play(() => this.drop(tip), 1, wait);
  }

  override update(): void {
    if (!this.tips.size) return;
    const now = this.ecs.getTime();
    for (const [tip, end] of this.tips) {
      // Dropping deletes from the map during the loop, which a Map allows.
      if (end >= now) continue;
      this.warn('endTime effect tip not remove');
      this.drop(tip);
    }
  }

  override destroy(): void {
    for (const tip of this.tips.keys()) this.drop(tip);
    super.destroy();
  }

  /**
   * Dodge and critical hit come before any look of the buff, and such tips start at the army's
   * current position. An empty address in the table also falls back to the plain tip.
   */
  private lookOf({ crit, dodge, fromBuffId }: CmdBattleSiteEffect): { url: string; isHome?: boolean } {
    if (dodge) return { url: crit ? CRIT_DODGE : DODGE };
    if (crit) return { url: CRIT };
    const skill = this.ecs.battleHelp.getCmdBattleBuff(fromBuffId)?.skillRefId;
    if (!skill) return { url: PLAIN };
    return {
      url: Game.RefMgr.RefHeroSkillBuffEffect.getData(skill, false)?.effectTipUrl || PLAIN,
      isHome: Game.RefMgr.RefSkill.getData(skill, false)?.sameSiteAni === 1,
    };
  }

  private drop(tip: Tip): void {
    // Only the first call finds the entry, so a tip can't be returned to the pool twice.
    if (this.tips.delete(tip)) FW.PackageMgr.returnToPool2(tip);
  }
}

/** Damage has a minus, which a number below 0 brings itself. */
function textOf({ cmdBattleEffectEnum, crit, dodge, showNumber }: CmdBattleSiteEffect): string {
  // Critical hits and dodges count as loss whatever the effect's kind. A loss of 50 gets a minus
  // put before it, a loss of -50 doesn't; other effects get no sign here.
  const isLoss = crit || dodge || cmdBattleEffectEnum === CmdBattleEffectEnum.common_damage;
  return (isLoss && showNumber >= 0n ? '-' : '') + BigNumberUtil.shotNumber(showNumber);
}
