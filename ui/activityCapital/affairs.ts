import {
  button,
  column,
  countdown,
  icon,
  input,
  list,
  loader,
  pages,
  part,
  popup,
  row,
  sign,
  skin,
  text,
  turning,
  view,
} from '../blocks';

const 编辑名字 = pages('编辑名字', '否', '是');
const 编辑宣言 = pages('编辑宣言', '否', '是');
const 状态 = pages('状态', '颁布', '生效');
const 操作 = pages('操作', '否', '是');

const GLOW = 260;

/** What the king's court does for all. */
export default {
  组件_活动_皇城争夺战_内政: popup('内政', { width: 600, height: 980, gap: 14 }, [
    row({ gap: 8, along: 'center' }, [
      icon('castle', 44),
      text('文本_名字', 'heading'),
      sign('按钮_编辑名字', 'edit', { shown: 编辑名字('是') }),
    ]),
    column({ skin: 'panel.parchment', height: 190, gap: 6 }, [
      row({ gap: 8 }, [text('', 'label', '国王宣言', { grow: 1 }), sign('按钮_编辑宣言', 'edit', { shown: 编辑宣言('是') })]),
      part('组件_宣言', view({ scroll: 'vertical' }, column([text('文本_宣言', 'body', '', { wrap: true })])), { grow: 1 }),
    ]),
    text('', 'label', '王国战备'),
    list('list', 'ui://activityCapital/组件_活动_皇城争夺战_内政_项', { grow: 1, gap: 8 }),
    button('按钮_国王礼包', 'secondary', '国王礼包', { sign: 'gift', self: 'center' }),
  ]),
  组件_活动_皇城争夺战_内政_项: row(
    { skin: 'card.normal', minHeight: 96, gap: 12, when: [[状态('生效'), { skin: 'card.selected' }]] },
    [
      loader('icon', 60),
      text('文本_描述', 'body', '', { grow: 1, wrap: true }),
      row({ shown: 操作('是') }, [button('按钮_颁布', 'smallPrimary', '颁布', { shown: 状态('颁布') })]),
      countdown('文本_时间', { shown: 状态('生效') }),
    ],
  ),

  组件_活动_皇城争夺战_王国战备: view(
    { moves: { t0: [turning('光', 30_000)] }, always: 't0' },
    popup('王国战备', { width: 500 }, [
      column({ gap: 14, across: 'center' }, [
        row({ width: 150, height: 150, along: 'center' }, [
          skin('光', 'rays', { width: GLOW, height: GLOW, pin: {}, pivot: [0.5, 0.5], alpha: 0.6 }),
          loader('icon', 110),
        ]),
        text('文本_描述', 'label', '', { wrap: true, align: 'center' }),
        countdown('文本_时间'),
      ]),
    ]),
  ),

  组件_活动_皇城争夺战_修改服务器名字: popup('修改名字', { width: 540 }, [
    text('', 'body', '名字会显示在服务器名后面，只能修改一次。', { ink: 'inkSoft', wrap: true }),
    part('文本_输入', row({ skin: 'field.normal', height: 64 }, [input('title', 'body', '最多10个字符', { grow: 1 })])),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定')]),
  ]),

  组件_活动_皇城争夺战_修改宣言: popup('国王宣言', { width: 560 }, [
    part(
      '文本_输入',
      row({ skin: 'field.normal', height: 230 }, [
        input('title', 'body', '想对全国说点什么？', { grow: 1, height: 206, multiline: true }),
      ]),
    ),
    row({ along: 'end' }, [text('文本_输入数量', 'note', '', { ink: 'inkSoft' })]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定')]),
  ]),
};
