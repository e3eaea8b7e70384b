import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import type { HubEntry } from './hubButtons';
import { Game } from '../../Game';
import { PanelActivityBase } from './PanelActivityBase';

/** Some pages of a festival. All are for its activities, unless they say otherwise. */
export type Pages = readonly HubEntry[];

/** Base of the screens of festivals, which close when their festival is over. */
export abstract class PanelFestival extends PanelActivityBase {
  static override readonly __cname: string = 'PanelFestival';

  protected abstract readonly festival: CmdActivityTypeEnum;
  /** By the files that name them. */
  protected abstract readonly pages: Readonly<Record<string, Pages>>;
  /** Address of what lies behind its pages. */
  protected readonly scene: string = '';
  /** Heard when it opens. */
  protected readonly greeting: string = 'jiemiandakai';

  protected override get entries(): readonly HubEntry[] {
    const { festival: cmdActivityTypeEnum } = this;
    return Object.values(this.pages).flatMap((pages) => pages.map((page) => ({ cmdActivityTypeEnum, ...page })));
  }

  override init(className?: string): void {
    this.showScene(this.scene);
    super.init(className);
    GameCacheMgr.instance.getCache('CmdActivitySimple').eventProxy.addListener(EventType.onRemove, this, this.checkFestival);
  }

  override playOpenMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound(this.greeting);
  }

  /** Other screens share the window. */
  override release(): void {
    this.showScene('');
    super.release();
  }

  private showScene(scene: string): void {
    const { com } = this;
    com.tm('装载器_场景').url = scene;
    com.tm('组件_通用_弹窗', '组件_通用_弹窗').tmc('纸').selectedPage = scene ? 'no' : 'yes';
  }

  private checkFestival(): void {
    const activities = GameCacheMgr.instance.getValues('CmdActivitySimple') ?? [];
    if (!activities.some(({ cmdActivityTypeEnum }) => cmdActivityTypeEnum === this.festival)) void this.closePanel();
  }
}
