/*
 * Fills the rows of chapter tasks and leads the player to where a task is done. `renderListItem`
 * runs with the view as `this`, so a row's two buttons call that view's own `clockGoTo` and
 * `onClickGot`. `goTo` works from the same kind of table row and either goes straight to the goal
 * or first offers a purchase instead.
 */
import { FW } from '../../framework/FW';
import type { CmdTaskTimeChange } from '../../netProto/messages';
import { askUnlessTold } from '../../script/controller/tip/askUnlessTold';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { TimeTaskChange } from '../../script/ref/rows/tasks';
import type { ViewAt } from '../../uikit';
import { pageOf, progressOf } from '../task/rows';

/** Decorations can also be bought. */
const DECORATION = 'hava_decorate_quality_status';

/** A view with tasks of the chapter. */
interface Host {
  clockGoTo(task: TimeTaskChange): unknown;
  onClickGot(refId: number): unknown;
}

type Row = ViewAt<'ui://taskSocialTime/组件_任务_篇章任务行'> | ViewAt<'ui://gameAge/组件_时代_任务行'>;

/** Fills rows for the view that has them. */
export const chapterRows = {
  renderListItem(this: Host, _index: number, item: Row, task: CmdTaskTimeChange): void {
    const { cmdTaskStatusEnum, refId } = task;
    const row = Game.RefMgr.RefTimeTaskChange.getData(refId);
    // A task without a row in the table ends here, before anything on the item is touched.
    if (!row) return;
    item.tmc('任务状态').selectedPage = pageOf(cmdTaskStatusEnum);
    item.tm('文本_任务要求').text = `${progressOf(task, row)} ${row.detail}`;
    item.tm('装载器_奖励').url = RefGame.urlOf(row.icon);
    Game.CtrlMgr.CtrlCommon.loadListItemReward(item, row.rewards);
    item.tm('按钮_前往').setClick(this, this.clockGoTo, [row]);
    item.tm('按钮_领取').setClick(this, this.onClickGot, [refId]);
  },
};

/** Leads from a view to where a task is done. Whoever would rather buy something leaves `panel`. */
export async function goTo(view: string, panel: string, { completeCondition }: TimeTaskChange): Promise<void> {
  // The first condition alone decides whether there is a way and whether to ask, yet `onClickGo`
  // gets the whole list.
  const [goal] = completeCondition;
  const condition = goal && Game.RefMgr.RefCondition.getData(goal.type, false);
  if (!condition) return;
  const go = (): Promise<void> => Game.CtrlMgr.CtrlCondition.onClickGo(view, completeCondition);
  // The question comes only for decorations, and only while the pay button may be shown. Otherwise
  // the player is taken there at once.
  if (condition.key !== DECORATION || !Game.AppSdk.isShowPayBtn()) return go();
  const tip = FW.G_W('您可以通过以下首充或是通过开启神奇宝箱-装饰宝箱获得紫色装饰建筑，请您选择获得方式');
  await askUnlessTold(`${view} ${DECORATION}`, tip, go, {
    instead: {
      words: [FW.G_W('神奇宝箱'), FW.G_W('购买首充')],
      async run() {
        // The panel is gone before the shop's one opens; `go` itself doesn't close it.
        await FW.GamePanelMgr.removeGamePanelByName(panel);
        await (await Game.CtrlMgr.getCtrlShopl())?.showPanelPayFrist();
      },
    },
  });
}
