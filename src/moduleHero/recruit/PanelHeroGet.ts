/*
 * Shows newcomers one after another in a single panel. `init` sets up the buttons and shows the
 * first; `becomeTop` queues those who come meanwhile, and `confirm` moves on to the next or closes
 * the panel when the queue is empty. A newcomer's callback runs when he makes way for the next
 * one, or on closing.
 */
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';

export interface Newcomer {
  readonly heroId: number;
  readonly isNew: boolean;
  /** Fragments in place of a hero whom the player had already. */
  readonly num: number;
  /** Runs once the player has left, whatever he has tapped for it. */
  callback?(): unknown;
}

/** Presents a hero who has come: light gathers, and he steps out of it. */
export class PanelHeroGet extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroGet';

  private shown!: Newcomer;
  /** Came while another one was on show. */
  private readonly next: Newcomer[] = [];

  getPoolUrl() {
    return 'ui://herozhaomu/组件_英雄_获得' as const;
  }

  override playOpenMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound('jinbichongneng');
  }

  init(newcomer: Newcomer): void {
    const { com } = this;
    const skill = com.tm('介绍', '按钮_透明');
    skill.setOn('press', this, () => (com.tmc('提示').selectedPage = '显示'));
    // `out` counts as well, or the description would stay when the finger slides off before it is
    // lifted.
    for (const end of ['release', 'out'] as const) skill.setOn(end, this, () => (com.tmc('提示').selectedPage = '隐藏'));
    com.tm('按钮_炫耀').setClick(this, () => Game.showTipNotOpenNow());
    com.tm('按钮_确定').setClick(this, this.confirm);
    com.setClick(this, this.hurry);
    com.getTransition('t0').onMark('appear', () => Game.CtrlMgr.CtrlMusic.playSound('yingxiongshengji'));
    // Those still queued are told too, so closing early loses no callback. With A on show and B
    // and C queued, confirming runs A's; closing then runs B's and C's.
    this.setCloseCallback(() => {
      for (const { callback } of [this.shown, ...this.next]) callback?.();
    });
    // Comes last, since it starts `t0`, whose mark needs its handler by then.
    this.show(newcomer);
  }

  override becomeTop(opened: boolean, newcomer?: Newcomer): void {
    // The first newcomer is shown by `init`, so only later ones are queued.
    if (!opened && newcomer) this.next.push(newcomer);
  }

  private show(newcomer: Newcomer): void {
    this.shown = newcomer;
    const { com } = this;
    const { heroId, isNew, num } = newcomer;
    const { RefGoods, RefHero, RefHeroQuality, RefSkillBook } = Game.RefMgr;
    const about = com.tm('介绍');
    // The hero must have a row, or reading his quality fails; a missing book merely leaves the
    // skill's texts blank.
    const hero = RefHero.getData(heroId)!;
    const book = RefSkillBook.getData(hero.book);
    com.tm('组件_英雄半身像').updateByRefId(heroId);
    com.tmc('品质').select(String(hero.quality));
    com.tmc('新').isOn = isNew;
    about.tm('name').text = hero.name;
    about.tm('文本_品质').text = RefHeroQuality.getData(hero.quality)?.qualityColor ?? '';
    about.tm('文本_提示').fill({ num });
    const skill = about.tm('按钮_透明');
    skill.tm('技能_提示').text = FW.G_W('技能: {0}', book?.name ?? '');
    skill.tm('文本_描述').text = book ? RefGoods.getSkillDesc(book) : '';
    skill.tm('组件_通用_物品').updateByRefId(hero.book);
    com.getTransition('t0').play();
    com.getTransition('turn').play();
  }

  /** A tap brings him at once. */
  private hurry(): void {
    const arrival = this.com.getTransition('t0');
    // Starts again at its very end, which leaves nothing to wait for. Once the arrival is over,
    // taps do nothing here.
    if (arrival.playing) arrival.play(undefined, 1, 0, arrival.length);
  }

  private async confirm(): Promise<void> {
    const next = this.next.shift();
    if (next) {
      // Must run before `show` replaces `shown`.
      this.shown.callback?.();
      this.playOpenMusic();
      return this.show(next);
    }
    await this.closePanel();
    if (Game.CtrlMgr.CtrlGuide.isGuideRunning) await FW.GamePanelMgr.removeAllGamePanel();
  }
}
