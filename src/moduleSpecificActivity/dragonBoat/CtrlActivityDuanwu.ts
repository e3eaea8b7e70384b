import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import type { PanelClass } from '../../framework/gsm/GamePanelMgr';
import { CmdDragonBoatEventType } from '../../netProto/CmdInterface';
import { opensHub } from '../../script/controller/ActivityCommon/showHub';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { Game } from '../../script/Game';
import { PanelActivityDuanwu } from './PanelActivityDuanwu';
import { PanelDragonBoatAddSpeed } from './PanelDragonBoatAddSpeed';
import { PanelDragonBoatInfo } from './PanelDragonBoatInfo';
import { PanelDragonBoatQuestion } from './PanelDragonBoatQuestion';
import { PanelDragonBoatSign } from './PanelDragonBoatSign';
import type { BoatEvent, PanelDragonBoatTipBase } from './PanelDragonBoatTipBase';
import { PanelDragonBoatWorship } from './PanelDragonBoatWorship';
import { PanelDuanwuRank } from './PanelDuanwuRank';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlActivityDuanwu: CtrlActivityDuanwu;
  }
}

const EVENTS = new Map<number, PanelClass<PanelDragonBoatTipBase>>([
  [CmdDragonBoatEventType.question, PanelDragonBoatQuestion],
  [CmdDragonBoatEventType.worship, PanelDragonBoatWorship],
  [CmdDragonBoatEventType.sign, PanelDragonBoatSign],
]);

/** The festival of the dragon boats, and what a player sees while he rides his own around the map. */
export class CtrlActivityDuanwu extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityDuanwu';

  static get instance(): CtrlActivityDuanwu {
    return only(CtrlActivityDuanwu);
  }

  readonly showActivityPanel = opensHub(PanelActivityDuanwu);
  readonly showPanelDuanwuRank = opens(PanelDuanwuRank);
  readonly showPanelDragonBoatAddSpeed = opens(PanelDragonBoatAddSpeed, (activityId: number, cheerTimes: number) => ({
    activityId,
    cheerTimes,
  }));

  /** Tells how the race goes, in place of all other panels. */
  async showPanelDragonBoatInfo(activityId: number): Promise<void> {
    void FW.GamePanelMgr.removeAllGamePanelEx([PanelDragonBoatInfo.__cname]);
    await FW.GamePanelMgr.addGamePanel(PanelDragonBoatInfo, { activityId });
  }

  /** Has the player do something at a place of the course. Answers whether he still rides. */
  async showPanelDragonBoatTip(activityId: number, eventType: number, eventIndex: number): Promise<boolean> {
    const { ModelWorldDragonBoat: model } = Game.ModelMgr;
    await FW.Task.waitUntil(() => !model.isOnDragonBoat || !!FW.GamePanelMgr.getGamePanelByClass(PanelDragonBoatInfo));
    if (!model.isOnDragonBoat) return false;
    await FW.GamePanelMgr.removeAllGamePanel();
    const panel = EVENTS.get(eventType);
    const event: BoatEvent = { activityId, eventType, eventIndex };
    if (!panel || !model.isOnDragonBoat) return false;
    const open = await FW.GamePanelMgr.addGamePanel(panel, event);
    // One that lacks its tables has closed itself
    return !!open && !open.isDestroyed();
  }
}
