/*
 * Lays out the league's popups for settings, rank permissions, the public declaration, league mail
 * and the invitation to move a city. The page sets declared first steer them: calling one with
 * page names gives a condition, which a piece takes as shown or when. Nothing here turns a page or
 * answers a tap, so whoever uses the popups must reach pieces and pages by the names given here.
 */
import { button, column, choice, grid, icon, input, list, loader, pages, popup, portrait, row, text } from '../blocks';

/**
 * Swaps two pairs of buttons, so that one of each pair shows: '否' offers taking over and leaving,
 * '是' offers handing over and disbanding.
 */
const 盟主 = pages('盟主', '否', '是');
const 修改 = pages('修改', '否', '是');
const 邀请 = pages('邀请', '否', '是');
/**
 * '可编辑' differs from '只读' by the edit button alone. '编辑中' swaps the text for the input and the
 * lower row for cancel and confirm.
 */
const 编辑状态 = pages('编辑状态', '只读', '可编辑', '编辑中');
/**
 * Hides the apply button in the player's own league. The button also goes while editing, because
 * the row around it hides.
 */
const 自己的 = pages('自己的', '否', '是');
const 免费 = pages('免费', '否', '是');
/**
 * The page set is named 单双, unlike its constant. Page 双 gives a row the even skin.
 */
const 双 = pages('单双', '单', '双');

const RANKS = ['R1', 'R2', 'R3', 'R4', 'R5'] as const;
/**
 * One page set per rank, named after it, so a row can tick several ranks at once. Headings and
 * ticks line up because both follow the order of RANKS and share the width 46, the gap 4 and the
 * side padding 12.
 */
const marks = RANKS.map((rank) => pages(rank, '否', '是'));

export default {
  组件_联盟_设置: popup('联盟设置', { width: 560 }, [
    grid({ columns: 2, gap: 14 }, [
      choice('按钮_公开信息', 'notice', '联盟宣言'),
      choice('按钮_联盟权限', 'info', '职位权限'),
      choice('按钮_罢免', 'medal', '取代盟主', { shown: 盟主('否') }),
      choice('按钮_转让', 'medal', '转让盟主', { shown: 盟主('是') }),
      choice('按钮_聊天邀请', 'share', '世界招募', { shown: 邀请('是') }),
      choice('按钮_修改信息', 'edit', '修改信息', { shown: 修改('是') }),
    ]),
    button('按钮_退出', 'danger', '退出联盟', { shown: 盟主('否') }),
    button('按钮_解散', 'danger', '解散联盟', { shown: 盟主('是') }),
  ]),

  /** What members of each rank may do. */
  组件_联盟_权限: popup('职位权限', { width: 600, height: 1000, tall: true, gap: 8 }, [
    row({ pad: [12, 0], gap: 4 }, [
      text('', 'note', '', { grow: 1 }),
      ...RANKS.map((rank) => text('', 'label', rank, { width: 46, align: 'center' })),
    ]),
    list('列表', 'ui://league/组件_联盟_权限_行', { grow: 1, gap: 6 }),
  ]),
  组件_联盟_权限_行: row({ skin: 'row.odd', minHeight: 58, pad: [12, 4], gap: 4, when: [[双('双'), { skin: 'row.even' }]] }, [
    text('文本_名字', 'body', '', { grow: 1 }),
    ...marks.map((mark) => row({ width: 46, along: 'center' }, [icon('check', 30, { shown: mark('是'), keep: true })])),
  ]),

  /** What a league says to everybody. */
  组件_联盟_对外宣言: popup('联盟宣言', { width: 580 }, [
    row({ skin: 'card.normal', gap: 16 }, [
      loader('icon', 96),
      column({ grow: 1, gap: 6 }, [
        text('文本_联盟', 'heading'),
        text('文本_盟主', 'body', '', { ink: 'inkSoft' }),
        row({ gap: 14 }, [
          text('文本_战力', 'note', '', { ink: 'inkSoft', grow: 1 }),
          text('文本_成员', 'note', '', { ink: 'inkSoft', grow: 1 }),
        ]),
      ]),
    ]),
    row({ skin: 'panel.parchment', minHeight: 190, shown: 编辑状态('只读', '可编辑') }, [
      text('文本_宣言', 'body', '', { grow: 1, wrap: true, maxHeight: 300 }),
    ]),
    row({ skin: 'field.focus', shown: 编辑状态('编辑中') }, [
      input('文本_输入', 'body', '介绍一下你的联盟', { grow: 1, height: 190, multiline: true }),
    ]),
    row({ gap: 12, shown: 编辑状态('编辑中') }, [
      button('按钮_取消', 'secondary', '取消', { grow: 1 }),
      button('按钮_确定', 'primary', '确定', { grow: 1 }),
    ]),
    row({ gap: 12, shown: 编辑状态('只读', '可编辑') }, [
      button('按钮_成员', 'secondary', '成员', { sign: 'friends', grow: 1 }),
      button('按钮_编辑', 'primary', '编辑', { sign: 'edit', grow: 1, shown: 编辑状态('可编辑') }),
      button('按钮_申请', 'primary', '申请加入', { grow: 1, shown: 自己的('否') }),
    ]),
  ]),

  组件_联盟_邮件: popup('联盟邮件', { width: 580 }, [
    row({ skin: 'field.normal', height: 64 }, [input('文本_标题', 'body', '标题', { grow: 1 })]),
    row({ skin: 'field.normal' }, [input('文本_正文', 'body', '写给所有成员', { grow: 1, height: 300, multiline: true })]),
    button('按钮_发送', 'primary', '发送', { sign: 'mail' }),
  ]),

  /** Somebody asks the player to bring his city to the league. */
  组件_联盟_迁城邀请弹窗: popup('迁城邀请', { width: 540 }, [
    row({ gap: 28, along: 'center' }, [
      portrait('组件_通用_头像', 104),
      icon('right', 34),
      row({ width: 104, height: 104 }, [
        icon('league', 96, { pin: {}, shown: 免费('是') }),
        loader('icon', 96, { pin: {}, shown: 免费('否') }),
      ]),
    ]),
    text('文本_描述', 'body', '', { wrap: true, align: 'center' }),
    button('按钮_迁移', 'primary', '迁移', { sign: 'city' }),
  ]),
};
