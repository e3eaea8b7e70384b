import { button, column, icon, list, pages, part, popup, portrait, row, text, view } from '../blocks';
import type { Icon } from '../blocks';

const 选择状态 = pages('选择状态', '默认', '朋友', '敌人');
const 状态 = pages('状态', '查看', '操作');
const 设置状态 = pages('设置状态', '否', '是');
const 是否为空 = pages('是否为空', '否', '是');
const 是否选中 = pages('是否选中', '否', '是');

const kind = <N extends string>(name: N, sign: Icon, page: (typeof 选择状态.each)[number], words: string) =>
  part(
    name,
    column(
      { press: 'toggle', width: 140, height: 104, along: 'center', across: 'center', when: [[page, { skin: 'toggle.on' }]] },
      [icon(sign, 46), text('title', 'label', words)],
    ),
  );

export default {
  // Notes a place on the map
  组件_收藏夹_操作界面: view(
    { start: [选择状态('默认')] },
    popup('加入收藏夹', {}, [
      row({ gap: 10, along: 'center' }, [
        kind('按钮_默认', 'favourite', 选择状态.each[0], '默认'),
        kind('按钮_朋友', 'friends', 选择状态.each[1], '朋友'),
        kind('按钮_敌人', 'attack', 选择状态.each[2], '敌人'),
      ]),
      row({ along: 'center', pad: [0, 12, 0, 0] }, [button('按钮_确认', 'primary', '收藏', { width: 270 })]),
    ]),
  ),
  // Lists those that the player has noted
  组件_收藏夹_主界面: popup('收藏夹', { width: 600, height: 900, tall: true, gap: 8 }, [
    list('分页列表', 'ui://common/按钮_分页1', { flow: 'row', along: 'stretch', gap: 6, height: 66, pad: [0, 12, 0, 0] }),
    column({ grow: 1 }, [
      list('收藏夹列表', 'ui://world2/组件_收藏夹_地点', { grow: 1, gap: 8 }),
      text('', 'body', '这里还没有收藏', { ink: 'inkSoft', pin: {}, shown: 是否为空('是') }),
    ]),
    row({ gap: 12, along: 'center' }, [
      button('按钮_全选', 'secondary', '全选', { shown: 状态('操作'), width: 164 }),
      button('按钮_删除', 'danger', '删除', { shown: 状态('操作'), width: 164 }),
      button('按钮_设置', 'secondary', '编辑', { sign: 'edit', width: 164 }),
    ]),
  ]),
  组件_收藏夹_地点: view(
    { as: { kind: 'button' } },
    row({ skin: 'card.normal', gap: 12, when: [[是否选中('是'), { skin: 'card.selected' }]] }, [
      portrait('组件_通用_头像', 72),
      column({ grow: 1, gap: 4 }, [
        row({ gap: 8 }, [text('文本_等级', 'number'), text('文本_名字', 'label', '', { grow: 1 })]),
        row({ gap: 14 }, [
          icon('location', 26),
          text('文本_X坐标', 'note', '', { ink: 'inkSoft' }),
          text('文本_Y坐标', 'note', '', { ink: 'inkSoft' }),
        ]),
      ]),
      row(
        { width: 44, height: 44, skin: 'checkbox.off', shown: 设置状态('是'), when: [[是否选中('是'), { skin: 'checkbox.on' }]] },
        [],
      ),
      icon('right', 30, { shown: 设置状态('否') }),
    ]),
  ),
};
