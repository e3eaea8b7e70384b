/*
 * Gathers the reports of many mails into one list, where each row has a list of goods within it.
 * `init` takes the mails, unpacks and sorts their reports and sets up the rows. As these mails
 * share one row of the mail box, paging and deletion use the fixed `GATHERINGS` instead of a
 * single mail.
 */
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdMailType } from '../../netProto/CmdInterface';
import type { CmdMail, CmdMailResFieldCollect } from '../../netProto/messages';
import { showReceived } from '../../script/controller/tip/rewards/Received';
import type { Received } from '../../script/controller/tip/rewards/Received';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { sortBy } from '../../script/utils/sortBy';
import type { ViewAt } from '../../uikit';
import type { ViewGoodsItem } from '../../script/view/goods/ViewGoodsItem';
import type { Listed } from './handling';
import { MailPanel } from './MailPanel';
import { payload } from './payloads';

/** The row in which they are listed. */
const GATHERINGS = { id: 0, type: 1, cmdMailType: CmdMailType.CmdMailType_collect, collection: false };

/** What armies have brought home from fields, the newest first. */
export class PanelGatherMail extends MailPanel<Listed> {
  static override readonly __cname: string = 'PanelGatherMail';

  /**
   * Set here and not in `init`, since no mail passed in replaces it. `onDeleteGroup` takes the
   * type from it and so asks for the whole kind to be deleted.
   */
  protected override cmdMail: Listed = GATHERINGS;

  getPoolUrl() {
    return 'ui://mail/组件_邮件_采集报告' as const;
  }

  init(mails: readonly CmdMail[]): void {
    const { com } = this;
    // A mail without such a report gives an empty array, which `flatMap` drops, so it leaves no
    // blank row.
    const reports = mails.flatMap(({ cmdGameExtend }) => payload(cmdGameExtend, 'CmdMailResFieldCollect') ?? []);
    com.tm('按钮_批量删除').setClick(this, this.onDeleteGroup);
    // Negated times put the newest first: 100 and 300 become -100 and -300, and 300 leads.
    com.tm('列表_道具').initVirtualList(this, this.renderReport)(sortBy(reports, ({ time }) => [-time]));
    this.showPlace();
  }

  private renderReport(
    _index: number,
    item: ViewAt<'ui://mail/组件_邮件_采集报告_行'>,
    { cmdGoodsList, time, worldType, x, y }: CmdMailResFieldCollect,
  ): void {
    // A kind of place without a row in the table leaves the name empty; the rest of the report is
    // still shown.
    const { icon2, name = '' } = Game.RefMgr.RefWorldType.getData(worldType) ?? {};
    item.tm('icon').icon = RefGame.urlOf(icon2);
    item.tm('文本_名字').text = name;
    item.tm('文本_坐标').text = ` X:${x} Y:${y}`;
    item.tm('文本_时间').text = TimeUtil.time2String3(time * 1000);
    item.tm('列表_道具').initVirtualList(this, this.renderGoods)(cmdGoodsList.tlCmdGoods);
  }

  private renderGoods(_index: number, cell: ViewGoodsItem, goods: Received): void {
    showReceived(cell, goods);
  }
}
