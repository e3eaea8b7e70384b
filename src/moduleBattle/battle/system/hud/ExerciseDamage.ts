import { BigNumberUtil } from '../../../../framework/utils/BigNumberUtil';
import type { Amount } from '../../../../framework/utils/BigNumberUtil';
import { Game } from '../../../../script/Game';
import type { Hud } from './HudSide';

/** Milliseconds in which the bar runs to a new value. */
const RUN = 250;

/** Counts what an exercise has dealt, and the boxes that it has earned: one for each amount that was reached. */
export class ExerciseDamage {
  private total = '0';
  private boxes = 0;
  private readonly needs = Game.RefMgr.RefExerciseDamageReward.getTlRef().map(({ data }) => data.needDamage);

  /** `earned` runs when there are more boxes. */
  constructor(
    private readonly hud: Hud,
    private readonly earned: () => void,
  ) {
    hud.tm('文本_宝箱数').text = '0';
    hud.tm('progress').value = 0;
    this.show(0);
  }

  add(damage: Amount): void {
    this.total = BigNumberUtil.add(this.total, damage);
    this.show(RUN);
    const boxes = this.reached(this.total);
    if (boxes <= this.boxes) return;
    this.earned();
    this.showBoxes(boxes);
  }

  /** The player doesn't want to see the rest. */
  skipTo(total: string): void {
    this.showBoxes(this.reached(total));
  }

  private reached(total: string): number {
    const next = this.needs.findIndex((need) => BigNumberUtil.isGreaterThan(need, total));
    return next < 0 ? this.needs.length : next;
  }

  /** The bar fills from one box to the next. */
  private show(milliseconds: number): void {
    const { hud, needs, total } = this;
    const boxes = this.reached(total);
    const [last = '0', next] = [needs[boxes - 1], needs[boxes]];
    const bar = hud.tm('progress');
    bar.max = next ? Number(BigNumberUtil.minus(next, last)) : 1;
    bar.tweenValue(next ? Number(BigNumberUtil.minus(total, last)) : 1, milliseconds);
    hud.tm('文本_伤害').fill({
      curCount: BigNumberUtil.shotNumber(total),
      allCount: BigNumberUtil.shotNumber(next ?? needs.at(-1)),
    });
  }

  private showBoxes(boxes: number): void {
    this.boxes = boxes;
    const effect = this.hud.tm('组件_宝箱特效');
    effect.visible = true;
    effect.getTransition('t0').play(() => {
      effect.visible = false;
      this.hud.tm('文本_宝箱数').text = `${boxes}`;
    });
  }
}
