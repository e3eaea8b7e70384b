/*
 * Lists the reports of scouts together and opens one when it is tapped. `init` builds the shared
 * row on which paging and deletion work, then sorts the mails into the list. A tap remembers the
 * mail in `opened`, marks its row, opens the details and tells the server, without waiting for
 * either.
 */
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdMailType } from '../../netProto/CmdInterface';
import type { CmdMail } from '../../netProto/messages';
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { sortBy } from '../../script/utils/sortBy';
import type { ViewAt } from '../../uikit';
import { tabOf } from './handling';
import type { Listed } from './handling';
import { MailPanel } from './MailPanel';
import { placeText, readScouts, showFace } from './scoutReport';

const TITLES = { 侦查: '侦查报告', 被侦查: '被侦查报告', 高级侦查: '高级侦查报告' } as const;

/** `state` of mails that the player has read. */
const READ = 1;

/** All that scouts have reported, the newest first. */
export class PanelInvestigateMail extends MailPanel<Listed> {
  static override readonly __cname: string = 'PanelInvestigateMail';

  /** Those that the player has opened since they came. */
  private readonly opened = new WeakSet<CmdMail>();

  getPoolUrl() {
    return 'ui://mail/组件_邮件_侦查邮件' as const;
  }

  init(mails: readonly CmdMail[]): void {
    const { com } = this;
    com.tm('按钮_删除').setClick(this, this.onDeleteGroup);
    // They have one row together, which has no id
    const collection = !!mails[0]?.collection;
    // The first mail speaks for all, so collected and other reports mustn't be mixed in one call.
    // An empty list counts as not collected.
    this.cmdMail = { id: 0, type: 1, cmdMailType: CmdMailType.CmdMailType_spy, collection };
    this.showPlace();
    // A copy is sorted, which leaves the caller's array in its order. Negated times put the latest
    // first.
    com.tm('列表_侦查邮件').initVirtualList(this, this.renderMail, this.clickItem)(
      sortBy([...mails], ({ sendTime }) => [-sendTime]),
    );
  }

  private renderMail(_index: number, item: ViewAt<'ui://mail/组件_邮件_侦查邮件_行'>, mail: CmdMail): void {
    const report = readScouts(mail);
    const { level, name = '', name2 = '', place, time = mail.sendTime, type = '侦查' } = report ?? {};
    // '高级侦查' shares the look of '侦查'; only its title differs.
    item.tmc('侦查邮件类型').selectedPage = type === '被侦查' ? '被侦查' : '侦查';
    // `state` isn't changed by a tap. Without `opened`, a row drawn again after scrolling would
    // turn back to '未读'.
    item.tmc('邮件状态').selectedPage = mail.state === READ || this.opened.has(mail) ? '已读' : '未读';
    item.tm('文本_标题').text = FW.G_W(TITLES[type]);
    item.tm('文本_名字').text = name;
    item.tm('文本_名字2').text = name2;
    item.tm('文本_等级').text = level === undefined ? '' : `Lv. ${level}`;
    item.tm('文本_时间').text = TimeUtil.time2String3(time * 1000);
    item.tm('文本_坐标').text = place ? placeText(place) : '';
    showFace(item.tm('组件_通用_头像'), report);
  }

  private clickItem(item: ViewAt<'ui://mail/组件_邮件_侦查邮件_行'>, _index: number, mail: CmdMail): void {
    const { id, type } = mail;
    this.opened.add(mail);
    item.tmc('邮件状态').selectedPage = '已读';
    void Game.CtrlMgr.CtrlMail!.showPanelInvesDetailMail(mail);
    // `id` and `type` are those of the tapped mail, as the shared row has no id of its own. The
    // table comes from that row: tab 2 is sent as 3.
    void Game.AppNetwork.sendQuiet('CmdMailReadReqMsg', { cmdMailRead: { id, type }, cmdMailTable: tabOf(this.cmdMail) + 1 });
  }
}
