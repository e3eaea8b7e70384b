import { column, fullScreen, help, icon, list, loader, pages, part, row, tapArea, underTitle, use } from '../blocks';
import type { Condition, Icon, Piece, Pin } from '../blocks';

const 问号 = pages('问号', '否', '是');

const 左箭头 = pages('左箭头', '隐藏', '显示');
const 右箭头 = pages('右箭头', '隐藏', '显示');
/** Tells that there are more tabs. */
const arrow = (sign: Icon, pin: Pin, shown: Condition): Piece =>
  row({ skin: 'button.round.normal', width: 52, height: 52, along: 'center', pin, shown }, [icon(sign, 28)]);

export default {
  // The pages of these windows are laid over them, each as large as the whole. Their tabs stay above
  组件_通用_全屏主界面_分页: fullScreen('', [
    row({ pad: [18, 0] }, [use('分页列表', 'ui://common/组件_分页列表1', { grow: 1, order: 1 })]),
  ]),
  组件_通用_全屏主界面_分页不显示: fullScreen('', [use('分页列表', 'ui://common/组件_分页列表1', { hidden: true })]),

  组件_通用_全屏主界面_活动: column({ width: 640, height: 1136 }, [
    // Of a festival, in place of the paper
    loader('装载器_场景', undefined, { pin: 0, fit: 'cover' }),
    part('组件_通用_弹窗', row([use('组件_通用_弹窗', 'ui://common/模板_通用_全屏弹窗', { pin: 0 })]), { pin: 0 }),
    underTitle(),
    part(
      '通用_弹窗_分页',
      row([
        list('list', 'ui://common/按钮_通用_活动分页', {
          flow: 'row',
          grow: 1,
          gap: 6,
          pad: [18, 12, 18, 0],
          scroll: 'horizontal',
        }),
        arrow('left', { left: 6 }, 左箭头('显示')),
        arrow('right', { right: 6 }, 右箭头('显示')),
      ]),
      { order: 1 },
    ),
  ]),

  模板_通用_弹框_分页: column({ width: 600, height: 900, tall: true }, [
    tapArea('组件_通用_浮动界面标识', { width: 0, height: 0, pin: {} }),
    use('组件_通用_弹窗', 'ui://common/组件_通用_弹窗', { pin: 0 }),
    row({ pad: [38, 50, 38, 0], gap: 10 }, [
      use('分页列表', 'ui://common/组件_分页列表1', { grow: 1, order: 1 }),
      row({ shown: 问号('是') }, [help()]),
    ]),
  ]),
};
