import { FW } from '../../framework/FW';
import { amountsOf, showAmounts } from '../../script/controller/ActivityCommon/TabBoxes';
import { TabActivityPacks } from '../../script/controller/ActivityCommon/TabActivityPacks';
import type { ActivityPack } from '../../script/controller/ActivityCommon/TabActivityPacks';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { showBoxChances } from '../../script/controller/common/chances';
import { Game } from '../../script/Game';
import type { ShowRows, ViewAt } from '../../uikit';

const BUTTONS = ['按钮_购买1', '按钮_购买2', '按钮_购买3'] as const;

/** What is in each box, or may be in it. */
interface Contents {
  readonly words: string;
  readonly goods: readonly { readonly refId: number; readonly amounts: readonly [least: number, most: number] }[];
}

/** Sells boxes with what Kelly's store takes. */
export class TabMoheOfKelly extends TabActivityPacks {
  static override readonly __cname: string = 'TabMoheOfKelly';

  protected readonly packTable = 'magicCabinRechargeGift';
  private showContents!: ShowRows<Contents>;

  getPoolUrl() {
    return 'ui://activityMagicInn/组件_活动_凯丽的魔盒' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    for (const name of [...BUTTONS, '按钮_概率'] as const) com.tm(name).visible = false;
    com.tmc('是否购买').isOn = Game.AppSdk.isShowPayBtn();
    com.tm('按钮_通用_问号').setClick(null, () => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('kailidemohe'));
    this.showContents = com.tm('list').initVirtualList(this, this.renderContents);
    const { startTime = 0 } = this.getActivityCmd()?.cmdActivityTime ?? {};
    this.showPeriod({ startTime, endTime: this.endTime ?? 0 });
  }

  override async updateView(): Promise<void> {
    const tables = await Game.ModelMgr.ModelActivity.getActivityTables(this.activityId, [this.packTable]);
    const packs = tables?.getData<ActivityPack>(this.packTable);
    if (!packs || this.isDestroyed()) return;
    for (const [i, name] of BUTTONS.entries()) {
      const pack = packs[i];
      const button = this.com.tm(name);
      button.visible = !!pack;
      if (!pack) continue;
      button.text = FW.G_W('购买{0}个', pack.rewards[0]?.number ?? 0);
      button.tm('文本_需要数量').text = this.priceOf(pack);
      button.setClick(this, this.buy, [pack]);
    }
    const [box] = packs[0]?.rewards ?? [];
    if (!box) return;
    this.showContents(contentsOf(box.refId));
    this.com.tm('按钮_概率').visible = true;
    this.com.tm('按钮_概率').setClick(this, () => void showBoxChances([box]));
  }

  private renderContents(_index: number, row: ViewAt<'ui://activityMagicInn/组件_魔盒内容'>, { goods, words }: Contents): void {
    row.tm('文本_描述').text = words;
    row.tm('list').initVirtualList(this, this.renderGoods)(goods);
  }

  private renderGoods(
    _index: number,
    cell: ViewAt<'ui://common/组件_通用_物品'>,
    { amounts, refId }: Contents['goods'][number],
  ): void {
    showAmounts(cell, refId, amounts);
  }
}

function contentsOf(box: number): Contents[] {
  const sure = Game.RefMgr.RefItemTreasure.getData(box, false)?.fixedReward;
  const others = (Game.RefMgr.RefItemTreasurePro.get(box, false) ?? []).map(({ data }) => data);
  return [
    ...(sure?.length
      ? [
          {
            words: FW.G_W('必定获得1-9个魔法水晶'),
            goods: sure.map((each) => ({ refId: each.refId, amounts: amountsOf(each) })),
          },
        ]
      : []),
    {
      words: FW.G_W('概率获得以下一种道具'),
      goods: others.map(({ randomNum, refId }) => ({ refId, amounts: randomNum })),
    },
  ];
}
