import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { AppGameTabUsePool } from '../../../script/base/AppGameTabUsePool';
import { EventCenterEventType } from '../../../script/controller/EventCenter';
import { showBadge } from '../../../script/controller/hud/badges';
import { Game } from '../../../script/Game';
import { RefGame } from '../../../script/ref/RefGame';
import type { Tech } from '../../../script/ref/rows/technology';
import { missingFor, nextOf, obstacleTo, playerLevel, stepOf } from '../centre/standing';

/** `type` of technologies against a kind of soldiers. */
const COUNTERS = 2;
/** Those that the view has places for. */
const PLACES = [0, 1, 2, 3, 4, 5] as const;

/** What each kind of soldiers has learned against the others. */
export class TabTechKeZhi extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabTechKeZhi';

  override _explainKey = 'bingzhongkezhi';

  getPoolUrl() {
    return 'ui://techKeZhi/组件_科技_克制分页' as const;
  }

  init(): void {
    GameCacheMgr.instance.getCache('CmdTech').eventProxy.addListener(EventType.onChange, this, this.updateView);
    this.updateView();
    void Game.ModelMgr.ModelTech.onEnterGame();
  }

  override becomeTop(): void {
    this.updateView();
  }

  private updateView(): void {
    const techs = Game.ModelMgr.ModelTech.getRefSortList(COUNTERS);
    for (const place of PLACES) this.showTech(place, techs[place]);
    Game.dispatchEvent(EventCenterEventType.techKeZhiTabRed);
  }

  private showTech(place: (typeof PLACES)[number], tech: Tech | undefined): void {
    const { com } = this;
    const button = com.tm(`组件_科技_${place}`);
    button.visible = !!tech;
    if (!tech) return;
    const level = Game.ModelMgr.ModelTech.levelOf(tech.id);
    button.tm('title').text = tech.name;
    button.tm('icon').url = RefGame.urlOf(tech.icon);
    button.tm('文本_等级').text = level ? `Lv. ${level}` : '';
    button.tm('文本_描述').text = stepOf(tech.id, level)?.desc ?? '';
    button.tm('文本_条件').text = level ? '' : obstacleTo(nextOf(tech.id));
    button.tmc('状态').selectedPage = level > 0 ? '点亮' : '未点亮';
    button.tmc('研究中').isOn = Game.ModelMgr.ModelTech.getCurrentLevelUpCmdTech()?.refId === tech.id;
    showBadge(button, isResearchable(tech));
    button.setClick(this, () => Game.CtrlMgr.CtrlTech!.showPanelTechLevelUpKeZhi(tech.id));
    // A line leads to every second one
    if (place % 2)
      com.tm(`连线_组件_科技_${(place - 1) as 0 | 2 | 4}`).tmc('连线').selectedPage = missingFor(nextOf(tech.id)) ? '断' : '通';
  }
}

/** One is researched at a time. */
function isResearchable({ id }: Tech): boolean {
  const next = nextOf(id);
  const [cost] = next?.consume ?? [];
  if (!next || !cost || Game.ModelMgr.ModelTech.getCurrentLevelUpCmdTech()) return false;
  const isHeld = Game.ModelMgr.ModelPlayer.getNumPropertyById(cost.refId) >= cost.number;
  return isHeld && playerLevel() >= next.needPlayerLevel && !missingFor(next);
}
