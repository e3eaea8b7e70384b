import { TimeUtil } from '../../../framework/utils/TimeUtil';
import { AppGameTabUsePool } from '../../../script/base/AppGameTabUsePool';
import { Game } from '../../../script/Game';
import { countdown } from '../../../script/utils/countdown';
import { serverNow } from '../../../script/utils/serverCalendar';
import type { ViewAt } from '../../../uikit';
import { isBurden, isHonour, Offices, showOffice } from './Offices';
import type { Post } from './Offices';
import type { Appointee, OfficePage } from './PanelCapitalOfficerSet';

type Row = ViewAt<'ui://activityCapital/组件_活动_皇城争夺战_官职任命_项'>;

/** Offices that a player can be given, or that others hold. */
export class TablCapitalOfficerSet extends AppGameTabUsePool {
  static override readonly __cname: string = 'TablCapitalOfficerSet';

  private appointee!: Appointee;
  private readonly offices = new Offices(this);

  getPoolUrl() {
    return 'ui://activityCapital/组件_活动_皇城争夺战_官职任命' as const;
  }

  init({ hasBurdens, param }: OfficePage): void {
    this.appointee = param as Appointee;
    const leader = Game.ModelMgr.ModelCapital.getLeaderType();
    const isHere = hasBurdens ? isBurden : isHonour;
    const posts = this.offices.posts.filter(({ office }) => office.id !== leader && isHere(office));
    this.com.tm('list').initVirtualList(this, this.renderPost)(posts);
  }

  override enter(): void {
    void this.request();
  }

  private async request(): Promise<void> {
    if (await this.offices.ask()) this.com.tm('list').refreshVirtualList();
  }

  private renderPost(_index: number, row: Row, post: Post): void {
    const { cmd, office } = post;
    const { ModelCapital, ModelLeague } = Game.ModelMgr;
    const holder = cmd?.cmdBasePlayer;
    const isFresh = !!holder && ModelCapital.getOfficerCdTime(cmd?.lastTime) > 0;
    showOffice(row, office);
    row.tm('文本_描述').text = office.intro ?? '';
    row.tm('文本_名字').text = holder?.name ?? '';
    row.tm('文本_联盟').text = holder ? ModelLeague.getStringLeagueNameAndCodeByLeague(cmd?.cmdLeagueSimpleInfo ?? {}) : '';
    row.tmc('状态').selectedPage = !holder ? '空缺' : isFresh ? '冷却' : '有人';
    row.tm('按钮_任命').setClick(this, this.change, [post, this.appointee.id]);
    row.tm('按钮_撤销').setClick(this, this.change, [post, 0n]);
    const until = isFresh ? serverNow() + ModelCapital.getOfficerCdTime(cmd?.lastTime) : undefined;
    countdown(row, {
      until: () => until,
      tick: (seconds) => (row.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: () => this.com.tm('list').refreshVirtualList(),
    });
  }

  private change(post: Post, playerId: bigint): void {
    const holder = playerId ? undefined : (post.cmd?.cmdBasePlayer ?? undefined);
    void Game.CtrlMgr.CtrlActivityCapital!.onCapitalOfficerChange(post.office.id, playerId, holder, ({ cmdCapitalOfficer }) => {
      if (playerId) this.appointee.callback?.();
      if (this.isDestroyed()) return;
      post.cmd = cmdCapitalOfficer ?? undefined;
      this.com.tm('list').refreshVirtualList();
    });
  }
}
