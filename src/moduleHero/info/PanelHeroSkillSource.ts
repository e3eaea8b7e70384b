import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ShowRows, ViewAt } from '../../uikit';
import { pagesHeld } from './pages';

interface Way {
  /** Of the table of ways. */
  readonly id: string;
  readonly name: string;
  readonly icon: string;
}

const EXCHANGE = 'skillExchan';
/** Torn pages with which an exchange is worth it. */
const MANY = 20;

/** Where skill books come from. */
export class PanelHeroSkillSource extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroSkillSource';

  private key = 'normal';
  private showWays!: ShowRows<Way>;

  getPoolUrl() {
    return 'ui://heroSkillEquip/组件_英雄_获取技能' as const;
  }

  init(key?: string): void {
    this.showWays = this.com.tm('list').initVirtualList(this, this.renderItem);
    this.update(key);
  }

  override becomeTop(opened: boolean, key?: string): void {
    if (!opened) this.update(key);
  }

  private update(key = this.key): void {
    this.key = key;
    this.showWays(Game.RefMgr.RefBookJump.get(key)?.map(({ data }) => data));
  }

  private renderItem(_index: number, row: ViewAt<'ui://heroSkillEquip/组件_英雄_获取技能_行'>, { icon, id, name }: Way): void {
    const pages = id === EXCHANGE ? pagesHeld() : undefined;
    row.tm('icon').url = RefGame.urlOf(icon);
    row.tm('title').text = name;
    row.tm('desc').text = pages ?? '';
    row.tmc('推荐').isOn = (pages ?? 0) >= MANY;
    row.tm('按钮_确定').setClick(this, () => Game.CtrlMgr.CtrlCondition.onClickGotoKey(id));
  }
}
