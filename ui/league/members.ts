import {
  button,
  choice,
  column,
  icon,
  list,
  pages,
  part,
  popup,
  popupPage,
  portrait,
  rankRow,
  round,
  row,
  skin,
  text,
  toggle,
  use,
  view,
} from '../blocks';
import type { Piece, Pieces } from '../blocks';

const 底栏 = pages('底栏', '无', '批量管理', '批量操作');
const 展开 = pages('展开', '否', '是');
const 自己 = pages('自己', '否', '是');
const 单双 = pages('单双', '单', '双');
const 性别 = pages('性别', '男', '女');
const 在线 = pages('在线', '无', '否', '是');
const 操作 = pages('操作', '无', '按钮', '勾选');
const 勾选 = pages('勾选', '不勾选', '勾选');
const 有 = pages('有', '否', '是');
const 选中 = pages('选中', '否', '是');
// What whoever holds the capital may do for a member
const 官职礼包 = pages('官职礼包', '否', '是');
const 操作官职 = pages('操作官职', '无', '任命', '撤销', '冷却');
const 操作礼包 = pages('操作礼包', '否', '是');
/** Of the player. */
const 职位 = pages('职位', 'R1', 'R2', 'R3', 'R4', 'R5');

/** R1 to R5. */
const rank = (name: '文本_职位'): Piece<'文本_职位'> =>
  row({ skin: 'levelShield', width: 42, height: 46, along: 'center' }, [text(name, 'number', 'R5', { size: 18 })]);

const gender = icon('man', 24, { when: [[性别('女'), { icon: 'woman' }]] });

/** Face, name, level and power; what follows stands at the right. */
const member = <N extends string>(
  right: Pieces<N>,
  more: Pieces<never> = [],
): Piece<N | '组件_通用_头像' | '文本_名字' | '文本_等级' | '文本_战力'> =>
  row(
    {
      skin: 'row.odd',
      height: 92,
      gap: 12,
      when: [
        [单双('双'), { skin: 'row.even' }],
        [自己('是'), { skin: 'row.own' }],
      ],
    },
    [
      portrait('组件_通用_头像', 72),
      column({ grow: 1, gap: 4 }, [
        row({ gap: 6 }, [text('文本_名字', 'label'), gender]),
        row({ gap: 8 }, [
          text('文本_等级', 'note', '', { ink: 'inkSoft' }),
          text('文本_战力', 'note', '', { ink: 'inkSoft' }),
          ...more,
        ]),
      ]),
      ...right,
    ],
  );

/** Who somebody is whose rank or place changes. */
const person = (): Piece<'组件_通用_头像' | '文本_名字' | '文本_职位'> =>
  row({ skin: 'card.normal', gap: 16 }, [
    portrait('组件_通用_头像', 88),
    column({ grow: 1 }, [text('文本_名字', 'heading')]),
    rank('文本_职位'),
  ]);

/** Members by their places, and the player's own. */
const ranking = (item: '战力' | '贡献'): Piece<'list' | '组件_排名_自己'> =>
  column({ grow: 1, gap: 12 }, [
    list('list', `ui://league/组件_联盟_排行_${item}`, { grow: 1, gap: 8 }),
    use('组件_排名_自己', `ui://league/组件_联盟_排行_${item}`, { width: 516 }),
  ]);

export default {
  组件_联盟_成员界面: popup('联盟成员', { width: 600, height: 1080, tall: true, gap: 12 }, [
    list('列表', 'ui://league/组件_联盟_成员_行', { grow: 1, gap: 8 }),
    row({ along: 'center', shown: 底栏('批量管理') }, [
      button('按钮_批量管理', 'secondary', '批量管理', { sign: 'check', minWidth: 300 }),
    ]),
    row({ gap: 10, shown: 底栏('批量操作') }, [
      round('按钮_取消', 'left', { size: 68 }),
      button('按钮_批量升降', 'secondary', '职位', { grow: 1 }),
      button('按钮_批量删除', 'danger', '移除', { grow: 1 }),
    ]),
  ]),

  /** Members of a rank follow it. */
  组件_联盟_成员_组: row({ press: 'button.menu', height: 54, gap: 12 }, [
    rank('文本_职位'),
    text('文本_人数', 'label', '{num}名成员', { grow: 1 }),
    icon('right', 28, { when: [[展开('是'), { rotation: 90 }]] }),
  ]),

  组件_联盟_成员_行: member([
    column({ across: 'end', shown: 在线('否', '是') }, [
      text('文本_在线', 'note', '在线', { ink: 'good', shown: 在线('是') }),
      text('文本_离线时间', 'note', '', { ink: 'inkSoft', shown: 在线('否') }),
    ]),
    button('按钮_操作', 'small', '管理', { shown: 操作('按钮'), minWidth: 124 }),
    part(
      '按钮_勾选',
      view(
        { as: { kind: 'button' } },
        row({ width: 72, height: 72, along: 'center' }, [
          skin('', 'checkbox.off', { when: [[勾选('勾选'), { skin: 'checkbox.on' }]] }),
        ]),
      ),
      { shown: 操作('勾选') },
    ),
  ]),

  组件_联盟_成员菜单: popup('成员', { width: 500 }, [
    row({ gap: 16 }, [
      choice('按钮_成员列表', 'friends', '成员列表', { grow: 1 }),
      choice('按钮_申请列表', 'mail', '入盟申请', { grow: 1 }),
    ]),
  ]),

  组件_联盟_成员_邀请迁城: popup('选择领地', { width: 500 }, [
    text('', 'body', '邀请成员把城市迁到哪座堡垒旁边？', { ink: 'inkSoft', wrap: true, align: 'center' }),
    list('列表', 'ui://league/组件_联盟_领地_行', { gap: 8, maxHeight: 420 }),
    button('按钮_确定', 'primary', '邀请'),
  ]),
  组件_联盟_领地_行: view(
    { as: { kind: 'button' } },
    row({ skin: 'row.odd', minHeight: 66, gap: 12, when: [[选中('是'), { skin: 'row.own' }]] }, [
      icon('league', 40),
      text('文本_名字', 'label', '', { grow: 1 }),
      text('文本_坐标', 'note', 'X:{x} Y:{y}', { ink: 'inkSoft' }),
      icon('check', 32, { shown: 选中('是'), keep: true }),
    ]),
  ),

  组件_联盟_管理: popup('成员管理', { width: 520 }, [
    person(),
    row({ gap: 12 }, [
      button('按钮_私聊', 'secondary', '私聊', { sign: 'chat', grow: 1 }),
      button('按钮_权限', 'secondary', '调整职位', { sign: 'medal', grow: 1 }),
    ]),
    row({ gap: 12, shown: 官职礼包('是') }, [
      button('按钮_任命官职', 'secondary', '任命官职', { grow: 1, shown: 操作官职('任命') }),
      button('按钮_撤销官职', 'secondary', '撤销官职', {
        grow: 1,
        shown: 操作官职('撤销', '冷却'),
        when: [[操作官职('冷却'), { greyed: true }]],
      }),
      button('按钮_赠送礼包', 'secondary', '赠送礼包', { sign: 'gift', grow: 1, shown: 操作礼包('是') }),
    ]),
    button('按钮_删除', 'danger', '移出联盟'),
  ]),

  组件_联盟_权限设置: popup('修改职位', { width: 540 }, [
    person(),
    row({ gap: 10, along: 'center' }, [
      toggle('按钮_R1', 'R1'),
      toggle('按钮_R2', 'R2'),
      toggle('按钮_R3', 'R3'),
      toggle('按钮_R4', 'R4', { shown: 职位('R5') }),
    ]),
    button('按钮_确定', 'primary', '确定'),
  ]),

  组件_联盟_申请: popup('入盟申请', { width: 600, height: 940, tall: true }, [
    column({ skin: 'panel.board', grow: 1, pad: 8 }, [
      list('列表', 'ui://league/组件_联盟_申请_行', { grow: 1, gap: 8 }),
      text('', 'body', '现在没有人申请加入', {
        ink: 'inkSoft',
        wrap: true,
        align: 'center',
        shown: 有('否'),
        pin: { left: 40, right: 40 },
      }),
    ]),
  ]),
  组件_联盟_申请_行: row({ skin: 'row.odd', minHeight: 112, gap: 10 }, [
    portrait('组件_通用_头像', 72),
    column({ grow: 1, gap: 2 }, [
      row({ gap: 6 }, [text('文本_名字', 'label'), gender]),
      row({ gap: 8 }, [text('文本_等级', 'note', '', { ink: 'inkSoft' }), text('文本_战力', 'note', '', { ink: 'inkSoft' })]),
      text('文本_地区', 'note', '', { ink: 'inkSoft' }),
    ]),
    round('按钮_拒绝', 'cross', { size: 56 }),
    button('按钮_同意', 'smallPrimary', '同意', { minWidth: 112 }),
  ]),

  // ---- Rankings ----

  组件_联盟_战力排行: popupPage([ranking('战力')]),
  组件_联盟_贡献排行: popupPage([
    row({ gap: 10, along: 'center' }, [
      toggle('按钮_日', '今日', { grow: 1 }),
      toggle('按钮_周', '本周', { grow: 1 }),
      toggle('按钮_总', '累计', { grow: 1 }),
    ]),
    ranking('贡献'),
  ]),
  组件_联盟_排行_战力: rankRow('power'),
  组件_联盟_排行_贡献: rankRow('medal'),
};
