/*
 * Lists what merging everything would use up and what it would bring, both worked out by the
 * caller and handed over as a `Preview`. On confirmation the ids of the goods used up go out in
 * the request for their type. The rewards shown afterwards come from the server's answer, not from
 * the preview.
 */
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { ITEM_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import type { Goods, GoodsList } from '../../script/ref/rows/goods';
import type { ViewAt } from '../../uikit';
import type { BagTab } from './badges';

export interface Preview {
  readonly tlItemSrc: GoodsList;
  readonly tlItemDst: GoodsList;
  readonly type: BagTab;
}

/** What merges at once. The server decides how, by the ids of what there is to merge. */
const REQUESTS = {
  [ITEM_TYPE.STRENGTHEN_ITEM]: 'CmdSoldierCompomentBatchComposeReqMsg',
  [ITEM_TYPE.BUILD_ITEM]: 'CmdItemDecorateBatchComposeReqMsg',
  [ITEM_TYPE.SKILL_BOOK]: 'CmdBookBatchComposeReqMsg',
} as const;

/** Shows what merging all would use up and bring. */
export class PanelBagCompose extends PanelFullBase {
  static override readonly __cname: string = 'PanelBagCompose';

  private preview!: Preview;

  getPoolUrl() {
    return 'ui://bag/组件_背包_一键合成' as const;
  }

  init(preview: Preview): void {
    const { com } = this;
    this.preview = preview;
    com.tm('按钮_合成').setClick(this, this.onCompose);
    com.tm('组件_材料', 'list1').initVirtualList(this, this.renderItem)(preview.tlItemSrc);
    com.tm('组件_成品', 'list1').initVirtualList(this, this.renderItem)(preview.tlItemDst);
  }

  private renderItem(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, { number, refId }: Goods): void {
    cell.updateByRefId(refId, number);
  }

  private async onCompose(): Promise<void> {
    const { tlItemSrc, type } = this.preview;
    // `REQUESTS` knows three types. The cast takes for granted that the panel was opened for one
    // of them.
    const request = REQUESTS[type as keyof typeof REQUESTS];
    // Amounts are left out: 5 pieces of one kind and 3 of another go out as just two ids.
    const answer = await Game.AppNetwork.send(request, { refId: tlItemSrc.map(({ refId }) => refId) });
    // Without an answer the panel stays open with its preview.
    if (!answer) return;
    await this.closePanel();
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList?.tlCmdGoods);
  }
}
