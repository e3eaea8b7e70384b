import { clock } from '../../../../engine';
import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { GamePanelMgrEventType } from '../../../../framework/gsm/GamePanelMgr';
import { TimeUtil } from '../../../../framework/utils/TimeUtil';
import { CacheSubEnum } from '../../../../netProto/CmdInterface';
import type { UIObject } from '../../../../uikit';
import { AppGameUI } from '../../../base/AppGameUI';
import { Game } from '../../../Game';
import { runningBuff } from '../../../utils/buffs';
import { countdown } from '../../../utils/countdown';
import { Facilities } from './Facilities';
import { MarchList } from '../march/MarchList';
import { MiniMap } from './MiniMap';
import { Treasures } from './Treasures';

/** Milliseconds after which all is shown anew. */
const PAUSE = 500;
/** Frames after which what moves on the small map does so. */
const FRAMES = 2;

const CACHES = [CacheSubEnum.Sub_CmdMarchEnum, CacheSubEnum.Sub_CmdTreasureBoxEnum, CacheSubEnum.Sub_CmdTreasureEnum];

/** Map, marches and works of the player, at the left edge of the world. */
export class UIMainWorldLeft extends AppGameUI {
  static override readonly __cname: string = 'UIMainWorldLeft';

  private marches!: MarchList;
  private map!: MiniMap;
  private treasures!: Treasures;
  private facilities!: Facilities;
  private isStale = false;

  getComUrl() {
    return 'ui://worldMinMap/组件_主UI_世界左UI' as const;
  }

  init(): void {
    const { com } = this;
    Game.ModelMgr.ModelPlayer.isLoadUIMainWorldLeft = true;
    com.toFullCenterParent(this.container);
    this.marches = new MarchList(com);
    this.map = new MiniMap(com);
    this.treasures = new Treasures(this.map);
    this.facilities = new Facilities(com);
    com.tm('组件_龙舟').setClick(null, () => Game.CtrlMgr.CtrlWorld?.world?.dragonBoat?.showPlayerDragonBoat());
    GameCacheMgr.instance.getCache('CmdBuff').eventProxy.addListener(EventType.onChange, this, this.countExtraQueue);
    this.countExtraQueue();
    FW.GamePanelMgr.eventProxy.addListener(GamePanelMgrEventType.eventAdjustPanelByFull, this, this.adjust);
    this.update();
  }

  override release(): void {
    FW.GamePanelMgr.eventProxy.removeCallerListener(this);
    clock.clear(this, this.uncover);
    Game.ModelMgr.ModelPlayer.isLoadUIMainWorldLeft = false;
    this.treasures.release();
  }

  /** For the tutorial: the marches. */
  getGuideCom(): UIObject {
    if (!this.marches.isOpen) this.marches.toggle();
    return this.com.tm('新手特效');
  }

  /** What couldn't be had at one visit to the world comes at the next. */
  private async subscribe(): Promise<void> {
    for (const kind of CACHES) if (!this.destroyed) await Game.AppGameCacheMgr.getSubCache(kind);
  }

  override setVisible(visible: boolean): void {
    super.setVisible(visible);
    if (visible) {
      void this.subscribe();
      this.startLoop(PAUSE);
      this.startFrameLoop(FRAMES);
    } else {
      this.stopLoop();
      this.stopFrameLoop();
    }
  }

  /** The HUD comes back at the end of the frame. */
  private adjust(): void {
    if (this.isStale) clock.defer(this, this.uncover);
  }

  /** Nobody sees it below a full screen; once that closes, it shows at once what has happened meanwhile. */
  private uncover(): void {
    if (this.isStale && this.container.reallyShown) this.update();
  }

  override updateLoop(): void {
    if (this.container.reallyShown) this.update();
    else this.isStale = true;
  }

  private update(): void {
    this.isStale = false;
    this.marches.update();
    this.map.update();
    this.treasures.updateBoxes();
    this.facilities.update();
    this.com.tmc('龙舟').isOn = !!Game.ModelMgr.ModelWorldDragonBoat.playerCmdActivityDragonBoat;
  }

  override updateFrameLoop(): void {
    if (!this.container.reallyShown) return;
    this.map.updateFrame();
    this.treasures.updateDragon();
  }

  /** The server takes the march that the player has for a while when it hears that its time is over, wherever he is then. */
  private countExtraQueue(): void {
    const buff = runningBuff('march_queue');
    countdown(this, {
      until: () => buff?.endTime,
      tick: (seconds) => this.com.tm('文本_队列倒计时').fill({ time: TimeUtil.timeSec2HMSStr2(seconds) }),
      end: () => Game.AppNetwork.send('CmdBuffOverReqMsg', { type: buff!.type, subType: buff!.subType }),
    });
  }
}
