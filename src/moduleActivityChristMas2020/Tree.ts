import { FW } from '../framework/FW';
import type { Component, ViewAt } from '../uikit';

/** What hangs on a full tree. */
const ORNAMENTS = 18;
/** Milliseconds between two ornaments that appear. */
const NEXT = 90;

/** The tree of the festival, which fills with the points of its player. */
export class Tree {
  private hung = 0;

  constructor(private readonly view: ViewAt<'ui://activityChristMas2020/组件_圣诞树'>) {}

  show(share: number): void {
    this.hung = countOn(share);
    this.view.tm('树').tmc('max').isOn = share >= 1;
    for (let n = 1; n <= ORNAMENTS; n++) this.ornament(n).visible = n <= this.hung;
  }

  /** Ornaments appear one after the other, as long as somebody looks. */
  async fill(share: number, isSeen: () => boolean): Promise<void> {
    this.view.getTransition('t0').play();
    while (this.hung < countOn(share) && isSeen()) {
      const ornament = this.ornament(++this.hung);
      ornament.visible = true;
      ornament.getTransition('t0')!.play();
      await FW.Task.delay(NEXT);
    }
    if (isSeen()) this.show(share);
  }

  private ornament(n: number): Component {
    return (this.view.tm('树') as Component).getChild(`饰${n}`) as Component;
  }
}

const countOn = (share: number): number => Math.min(ORNAMENTS, Math.ceil(share * ORNAMENTS));
