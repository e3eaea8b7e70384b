/*
 * Lays out the popup in which heroes are chosen, and the item that its list repeats. The item puts
 * three independent marks on a shared portrait: a frame, a check and a badge, each with its own
 * pages, so they can appear together.
 */
import { button, column, icon, list, pages, popup, row, text, use, view } from '../blocks';

/**
 * Dims the portrait to 0.75 and lays the check over it. The frame belongs to 选中.
 */
const 已选 = pages('已选', 'no', 'yes');
const 选中 = pages('选中', 'no', 'yes');
const 推荐 = pages('推荐', 'no', 'yes');

/**
 * The portrait isn't touchable, so a tap on it counts for the whole item, which is the button.
 * Portrait and pill take 206 + 34 of the 244 in height; the marks are pinned and take no room.
 */
export default {
  组件_远征行动_选择英雄: popup('选择英雄', { width: 600 }, [
    row({ gap: 8, along: 'center' }, [icon('power', 34), text('', 'label', '远征实力'), text('文本_数值', 'heading')]),
    column([
      list('list', 'ui://expedition/组件_远征行动_选择英雄_项', {
        columns: 4,
        gap: 9,
        lineGap: 12,
        pad: [4, 10],
        maxHeight: 620,
        tall: true,
        scroll: 'vertical',
      }),
    ]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 240, greys: true })]),
  ]),

  组件_远征行动_选择英雄_项: view(
    { as: { kind: 'button', shrinks: true }, opaque: true },
    column({ width: 124, height: 244 }, [
      row({ skin: 'focus', pin: { left: -5, top: -5, right: -5, bottom: 64 }, shown: 选中('yes') }, []),
      use('组件_英雄_头像', 'ui://common/组件_英雄列表_头像', {
        width: 124,
        height: 206,
        touchable: false,
        when: [[已选('yes'), { alpha: 0.75 }]],
      }),
      icon('check', 48, { pin: { top: 66 }, shown: 已选('yes') }),
      row({ skin: 'badge.count', pad: [10, 3], pin: { right: -4, top: -6 }, shown: 推荐('yes') }, [text('文本_加成', 'note')]),
      row({ skin: 'pill', gap: 6, height: 34, along: 'center' }, [icon('power', 24), text('文本_数值', 'number')]),
    ]),
  ),
};
