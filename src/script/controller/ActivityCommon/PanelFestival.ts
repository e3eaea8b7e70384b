import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import type { HubEntry } from './hubButtons';
import { PanelActivityBase } from './PanelActivityBase';

/** Pages of a festival, by the files that name them. All are for its activities, unless they say otherwise. */
export type FestivalPages = Readonly<Record<string, readonly HubEntry[]>>;

/** Base of the screens of festivals, which close when their festival is over. */
export abstract class PanelFestival extends PanelActivityBase {
  static override readonly __cname: string = 'PanelFestival';

  protected abstract readonly festival: CmdActivityTypeEnum;
  protected abstract readonly pages: FestivalPages;

  protected override get entries(): readonly HubEntry[] {
    const { festival: cmdActivityTypeEnum } = this;
    return Object.values(this.pages).flatMap((pages) => pages.map((page) => ({ cmdActivityTypeEnum, ...page })));
  }

  override init(className?: string): void {
    super.init(className);
    GameCacheMgr.instance.getCache('CmdActivitySimple').eventProxy.addListener(EventType.onRemove, this, this.checkFestival);
  }

  private checkFestival(): void {
    const activities = GameCacheMgr.instance.getValues('CmdActivitySimple') ?? [];
    if (!activities.some(({ cmdActivityTypeEnum }) => cmdActivityTypeEnum === this.festival)) void this.closePanel();
  }
}
