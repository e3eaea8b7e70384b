import { logSink } from '../../framework/base/log';
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { candidates, MOST_HEROES } from './heroChoice';
import type { HeroRules } from './heroChoice';

const SLOTS = ['组件_英雄添加1', '组件_英雄添加2'] as const;

/** The heroes who lead an army. */
export class HeroSlots {
  /** In the order of the slots. */
  readonly ids: number[] = [];
  /** The same when the server was last asked what they are worth. */
  private known: readonly number[] = [];

  constructor(
    private readonly board: ViewAt<'ui://battle/组件_出征_布阵'>,
    private readonly rules: HeroRules,
    /** Why they can't be changed now. */
    private readonly refusal: () => string | undefined = () => undefined,
    /** Free slots shine while somebody could take them. */
    private readonly shines = true,
  ) {
    board.tmc('显示英雄').isOn = this.isShown;
    for (const [i, name] of SLOTS.entries()) board.tm(name, '按钮_英雄').setClick(this, this.clickHero, [i + 1]);
  }

  /** Players without heroes don't see that there are any. */
  get isShown(): boolean {
    return Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('hero');
  }

  get isFull(): boolean {
    return this.ids.length >= MOST_HEROES;
  }

  /** Those who aren't there now, if others are. */
  get former(): readonly number[] | undefined {
    return String(this.ids) === String(this.known) ? undefined : this.known;
  }

  set(ids: readonly number[]): void {
    this.ids.splice(0, this.ids.length, ...ids);
    this.updateHero();
  }

  /** The server has told what these are worth. */
  settle(ids: readonly number[] = this.ids): void {
    this.known = [...ids];
  }

  /** The best of those who are free take the places that are. */
  fill(): void {
    const free = this.isShown ? candidates(this.rules).filter(({ refId }) => !this.ids.includes(refId)) : [];
    this.set([...this.ids, ...free.map(({ refId }) => refId)].slice(0, Math.max(MOST_HEROES, this.ids.length)));
  }

  /** Those who are away lead nobody. Answers whether there were any. */
  dismiss(): boolean {
    const free = new Set(candidates(this.rules).map(({ refId }) => refId));
    const staying = this.ids.filter((id) => free.has(id));
    const isAnyAway = staying.length < this.ids.length;
    this.set(staying);
    return isAnyAway;
  }

  updateHero(): void {
    const isAnyFree = this.shines && candidates(this.rules).some(({ refId }) => !this.ids.includes(refId));
    for (const [i, name] of SLOTS.entries()) {
      const slot = this.board.tm(name);
      const isTaken = this.showIn(slot.tm('组件_通用_英雄'), this.ids[i]);
      slot.tmc('类型').selectedPage = isTaken ? '英雄' : '添加';
      slot.tmc('可上阵').isOn = !isTaken && isAnyFree;
    }
  }

  private showIn(cell: ViewAt<'ui://common/组件_通用_英雄'>, id: number | undefined): boolean {
    if (!id) return false;
    const { useConfigHeroKey: pool } = this.rules;
    const { ModelHero } = Game.ModelMgr;
    const lent = pool && ModelHero.getTlCmdHeroConfigByKey(pool).find(({ refId }) => refId === id);
    const own = pool ? undefined : ModelHero.getCmdHero(id);
    if (lent) cell.updateByRefId(id, lent.level, lent.star);
    else if (own) cell.updateByCmdX(own);
    else logSink.write('warn', 'HeroSlots', `没有英雄: ${id}`);
    return !!lent || !!own;
  }

  private clickHero(clickIdx: number): void {
    const refusal = Game.ModelMgr.ModelHero.getTlCmdHero().length ? this.refusal() : FW.G_W('没有英雄');
    if (refusal) Game.showTip(refusal);
    else void Game.CtrlMgr.CtrlBattle!.showPanelMarchHeroList({ ...this.rules, clickIdx, tlMarchHeroRefId: this.ids });
  }
}
