import { TimeUtil } from '../../framework/utils/TimeUtil';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { checkOpen, toDraws } from './event';

/** Presents a hero who is there for a time. */
export class TabActivityHeroLimitZhaomu extends TabActivityBase {
  static override readonly __cname: string = 'TabActivityHeroLimitZhaomu';

  getPoolUrl() {
    return 'ui://activityZhaomu/组件_活动_活动招募' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    com.tm('按钮_前往获取').setClick(null, () => toDraws(button));
    countdown(this, {
      until: () => Game.ModelMgr.ModelHeroLimitTimeRecruit.getCmdActivity()?.cmdActivityTime.endTime,
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
  }

  override updateView(): void {
    if (!checkOpen(this.button)) return;
    const { com } = this;
    const hero = Game.RefMgr.RefHero.getData(Game.ModelMgr.ModelHeroLimitTimeRecruit.getHeroRefId(), false);
    if (hero) {
      com.tm('组件_英雄_形象').updateByRefId(hero.id);
      com.tm('文本_品质').text = Game.RefMgr.RefHeroQuality.getData(hero.quality)?.qualityColor ?? '';
      Game.CtrlMgr.CtrlCommon.loadHeroNameAndType(hero.id, com);
    }
    com.tmc('红点').isOn = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDHeroLimitTimeItem).getIsActive();
  }
}
