// Nothing here runs: the type check fails when one of these slips passes.
import type { ViewAt } from '../../src/uikit';

export function slips(
  box: ViewAt<'ui://common/组件_通用提示弹窗'>,
  page: ViewAt<'ui://taskSocialTime/组件_任务_篇章任务'>,
  toast: ViewAt<'ui://commonAhead/组件_通用_飘字'>,
): void {
  box.tm('按钮_确定', 'title').text = 'OK';
  box.tm('组件_通用_弹窗', 'title').text = 'Call them back?';
  box.tm('组件_通用_弹窗', '组件_通用_弹窗', '按钮_关闭').visible = true;
  box.tmc('弹窗类型').selectedPage = '双按钮';
  toast.getTransition('t0').play();
  page.tm('list').itemRenderer = (_, row) => {
    row.tm('按钮_领取').greyed = false;
    row.tmc('任务状态').selectedPage = '已领取';
    // @ts-expect-error a child of a row
    row.tm('按钮_领取了');
  };

  // @ts-expect-error a child
  box.tm('按钮_确认');
  // @ts-expect-error a child of a child
  box.tm('按钮_确定', '标题');
  // @ts-expect-error a controller
  box.tmc('弹窗种类');
  // @ts-expect-error a page
  box.tmc('弹窗类型').selectedPage = '三按钮';
  // @ts-expect-error a transition
  toast.getTransition('t1');
}
