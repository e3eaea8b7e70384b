import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdNoobStatusEnum } from '../../netProto/CmdInterface';
import type { CmdNoobHeroInfoRspMsg, CmdNoobHeroItem } from '../../netProto/messages';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import { midnight } from '../../script/utils/serverCalendar';
import type { ShowRows, ViewAt } from '../../uikit';
import { periodOf } from './offered';

const { NoobStatus_complete: WAITS, NoobStatus_reward: TAKEN, NoobStatus_uncomplete: OPEN } = CmdNoobStatusEnum;
const ORDER = [WAITS, OPEN, TAKEN];
const PAGES = { [OPEN]: '未完成', [WAITS]: '领取', [TAKEN]: '已领取' } as const;

/** Until which it lasts, where the server tells no time. */
const DAYS = 30;

/** For the day and the time of day. */
const momentOf = (seconds: number): string =>
  `${TimeUtil.getDayString(seconds * 1000)}  ${TimeUtil.time2String2Time(seconds * 1000)}`;

/** Gifts for heroes, for whoever comes on so many days. */
export class TabHeroWelfare extends TabActivityBase {
  static override readonly __cname: string = 'TabHeroWelfare';

  private told: CmdNoobHeroInfoRspMsg | undefined;
  private showItems!: ShowRows<CmdNoobHeroItem>;

  getPoolUrl() {
    return 'ui://activityAHeroWelfare/组件_新人狂欢_英雄福利' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    this.showItems = this.com
      .tm('list')
      .initVirtualList(this, this.renderItem)
      .keyedBy(({ day }) => day);
  }

  override async updateView(): Promise<void> {
    const told = await Game.AppNetwork.sendQuiet('CmdNoobHeroInfoReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    this.told = told;
    this.show();
  }

  private show(): void {
    const { com, told } = this;
    const place = ({ cmdNoobStatusEnum }: CmdNoobHeroItem): number => ORDER.indexOf(cmdNoobStatusEnum);
    this.showItems(told!.tlCmdNoobHeroItem.toSorted((a, b) => place(a) - place(b)));
    const { endTime, startTime } = periodOf(told!, DAYS, midnight());
    com.tm('文本_开始时间').text = momentOf(startTime);
    com.tm('文本_结束时间').text = momentOf(endTime - 1);
  }

  private renderItem(
    _index: number,
    row: ViewAt<'ui://activityAHeroWelfare/组件_英雄福利_项'>,
    { cmdNoobStatusEnum, day }: CmdNoobHeroItem,
  ): void {
    const gift = Game.RefMgr.RefNoobHero.getData(day);
    row.tm('文本_登入').text = gift?.name ?? '';
    row.tm('文本_进阶').text = `${Math.min(this.told!.loginDays, day)}/${day}`;
    row.tmc('领取状态').selectedPage = PAGES[cmdNoobStatusEnum as keyof typeof PAGES];
    row.tm('按钮_领取').setClick(this, this.claim, [day]);
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, gift?.reward ?? []);
  }

  private async claim(day: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdNoobHeroTakeRewardReqMsg', { day }, this);
    if (!answer) return;
    const { cmdNoobHeroItem: item } = answer;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(Game.RefMgr.RefNoobHero.getData(item.day)?.reward);
    if (this.isDestroyed()) return;
    const items = this.told!.tlCmdNoobHeroItem.map((each) => (each.day === item.day ? item : each));
    this.told = { ...this.told!, tlCmdNoobHeroItem: items };
    this.show();
  }
}
