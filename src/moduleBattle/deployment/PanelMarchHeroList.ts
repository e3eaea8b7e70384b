/*
 * Keeps a choice of up to two heroes while the player taps, and writes it into the caller's array
 * when he agrees. A tap alters chosen and calls updateHero, which records the state as shown and
 * redraws the slots, the lines of help and the heroes still to be had. With lent heroes it asks
 * the server first, and a failure takes chosen back to shown. Both list functions have to be set
 * before the first updateHero, which draws the player's own heroes without waiting.
 */
import { FW } from '../../framework/FW';
import type { CmdHero } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { ShowRows, UIObject, ViewAt } from '../../uikit';
import { helpText, inOrder, sumOfHelp } from '../help';
import { candidates } from './heroChoice';
import type { Candidate, HeroChoice } from './heroChoice';

interface Line {
  readonly name: string;
  readonly value: string;
}

const SLOTS = ['组件_英雄1', '组件_英雄2'] as const;

/** Has the player choose the heroes who lead an army. Whoever asks finds them in his own list, once the player has agreed. */
export class PanelMarchHeroList extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelMarchHeroList';

  private choice!: HeroChoice;
  /** By slot; 0 is free. */
  private chosen: number[] = [];
  /** The same as the player sees it. */
  private shown: readonly number[] = [];
  /** Heroes that an exercise lends, as the server knows them. */
  private lent: ReadonlyMap<number, CmdHero> = new Map();
  private showCandidates!: ShowRows<Candidate>;
  private showLines!: ShowRows<Line>;

  getPoolUrl() {
    return 'ui://battle/组件_出征_英雄列表' as const;
  }

  init(choice: HeroChoice): void {
    const { com } = this;
    this.choice = choice;
    // There is one entry for each slot, whatever the caller brings: [7] becomes [7, 0], and a
    // third hero would be left out.
    this.chosen = SLOTS.map((_, i) => choice.tlMarchHeroRefId[i] ?? 0);
    this.shown = [...this.chosen];
    com.tm('按钮_确定').setClick(this, this.onClickEnter);
    this.showCandidates = com
      .tm('list')
      .initVirtualList(this, this.itemRenderer)
      .keyedBy(({ refId }) => refId);
    this.showLines = com.tm('list_attr').initVirtualList(this, this.itemRendererAttr);
    void this.updateHero();
  }

  /** For the tutorial: the heroes to choose from. */
  getGuideCom(): UIObject {
    return this.com.tm('list');
  }

  // ---- What is shown ----

  private async updateHero(): Promise<void> {
    // Lent heroes are asked for again after each accepted tap. On a failure all taps made since
    // the last drawing are undone together, because shown still holds what the player sees.
    if (this.choice.useConfigHeroKey && !(await this.askLent())) {
      this.chosen = [...this.shown];
      return;
    }
    // Nobody may stand in a slot unseen
    this.chosen = this.chosen.map((id) => (this.heroOf(id) ? id : 0));
    this.shown = [...this.chosen];
    const heroes = this.chosen.map((id) => (id ? this.heroOf(id) : undefined));
    for (const [i, name] of SLOTS.entries()) {
      const slot = this.com.tm(name);
      const hero = heroes[i];
      slot.tmc('类型').selectedPage = hero ? '英雄' : '选择英雄';
      if (hero) slot.tm('组件_英雄').updateByCmdX(hero);
      slot.tm('按钮_透明').setClick(this, this.onClickRemove, [i]);
    }
    this.showLines(
      linesOf(
        heroes.filter((hero) => !!hero),
        !!this.choice.useConfigHeroKey,
      ),
    );
    // Whoever stands in a slot isn't offered again, so one hero can't fill both.
    this.showCandidates(candidates(this.choice).filter(({ refId }) => !this.chosen.includes(refId)));
  }

  private heroOf(id: number): CmdHero | undefined {
    return this.choice.useConfigHeroKey ? this.lent.get(id) : Game.ModelMgr.ModelHero.getCmdHero(id);
  }

  /** Later taps may have changed the choice meanwhile. */
  private async askLent(): Promise<boolean> {
    const tlHeroRefId = Game.RefMgr.RefExerciseNationalHeroPool.getTlRef().map(({ data }) => data.hero.refId);
    const answer = await Game.AppNetwork.send('CmdExerciseNationalHeroInfoReqMsg', { tlHeroRefId }, this);
    if (!answer) return false;
    this.lent = new Map(answer.tlCmdHero.map((hero) => [hero.refId, hero]));
    return true;
  }

  private itemRenderer(_index: number, item: ViewAt<'ui://battle/组件_出征_英雄'>, hero: Candidate): void {
    const cell = item.tm('组件');
    cell.tmc('类型').selectedPage = '英雄';
    if (hero.star === undefined) cell.tm('组件_英雄').updateByCmdX(hero);
    else cell.tm('组件_英雄').updateByRefId(hero.refId, hero.level, hero.star);
    cell.tm('按钮_透明').setClick(this, this.onClickItem, [hero]);
  }

  private itemRendererAttr(_index: number, item: ViewAt<'ui://battle/组件_出征_英雄属性'>, { name, value }: Line): void {
    item.tm('文本_名字').text = name;
    item.tm('文本_值').text = value;
  }

  // ---- Taps ----

  private onClickItem({ refId }: Candidate): void {
    // The first free slot is filled: with [0, 9] a tap on 7 gives [7, 9]. Without a 0 indexOf
    // gives -1, and the choice stays as it is.
    const free = this.chosen.indexOf(0);
    if (free < 0) {
      Game.showTip(FW.G_W('上阵英雄已满'));
      return;
    }
    this.chosen[free] = refId;
    void this.updateHero();
  }

  private onClickRemove(slot: number): void {
    if (!this.chosen[slot]) {
      Game.showTip(FW.G_W('请在下方列表选择上阵英雄'));
      return;
    }
    this.chosen[slot] = 0;
    void this.updateHero();
  }

  private async onClickEnter(): Promise<void> {
    const { tlMarchHeroRefId } = this.choice;
    // Altered in place, because the caller reads this very array; a new one would never reach him.
    // Free slots drop out, so [0, 9] is handed over as [9], and that hero stands in the first slot
    // when the picker opens with it again. It happens before closing, so the result is there once
    // the panel has gone.
    tlMarchHeroRefId.splice(0, tlMarchHeroRefId.length, ...this.chosen.filter(Boolean));
    await this.closePanel();
  }
}

/** What the heroes do for their soldiers together. */
const linesOf = (heroes: readonly CmdHero[], areLent: boolean): Line[] =>
  inOrder(sumOfHelp(heroes, areLent)).flatMap(([key, sum]) => {
    // Help for which helpText has no words gets no line.
    const text = helpText(key, sum);
    return text ? [{ name: text.name, value: `+${text.amount}` }] : [];
  });
