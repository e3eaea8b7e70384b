/*
 * Lays out the popup that lists a player's roles, the entry for one role and the question before
 * deletion. The list names its entry by a string that must match the key below. Conditions made by
 * `pages` decide which parts of an entry are shown.
 */
import { button, column, icon, list, pages, part, popup, portrait, rich, row, sign, tapArea, text } from '../blocks';

/**
 * One entry serves two purposes: 角色 shows the role and 添加 shows the offer to create one, with a
 * single press area for both.
 */
const 类型 = pages('类型', '角色', '添加');
/**
 * Controls the ribbon alone, apart from the other conditions, so a current role can still show the
 * delete sign.
 */
const 当前服 = pages('当前服', '否', '是');
const 微信 = pages('微信', 'no', 'yes');
/**
 * The delete sign appears on 是 and is hidden in the first state, 否.
 */
const 可以删除 = pages('可以删除', '否', '是');

/** Two buttons fill the box. */
const WIDTH = 226;

/**
 * Words in braces, such as {name} and {count}, are slots for values; keep their names when
 * changing the text around them.
 */
export default {
  组件_角色管理: popup('角色管理', { width: 592, height: 700 }, [
    column({ skin: 'panel.well', grow: 1, pad: 8 }, [
      list('列表_服务器列表', 'ui://serverList/组件_角色管理_角色', { grow: 1, gap: 8 }),
    ]),
    // For testers, on the title
    tapArea('按钮_解除删除', { height: 72, pin: { left: 80, right: 80, top: -28 } }),
  ]),

  组件_角色管理_角色: column({ minHeight: 104 }, [
    part('按钮_点击', row({ press: 'card' }, []), { pin: 0 }),
    row({ grow: 1, pad: 14, gap: 14, on: 'card.normal', shown: 类型('角色') }, [
      portrait('组件_头像', 76),
      column({ grow: 1, gap: 4 }, [
        row({ gap: 8 }, [
          text('文本_名字', 'label', '{name}', { wrap: true }),
          text('', 'note', '微信', { ink: 'good', whole: true, shown: 微信('yes') }),
        ]),
        row({ gap: 10 }, [
          text('文本_等级', 'note', 'Lv. {level}'),
          text('文本_服务器', 'note', '{serverId}', { ink: 'inkSoft', grow: 1, wrap: true }),
        ]),
      ]),
      row({ skin: 'ribbon.gold', minWidth: 116, height: 46, along: 'center', shown: 当前服('是') }, [text('', 'small', '当前')]),
      sign('按钮_删除', 'remove', { shown: 可以删除('是') }),
    ]),
    row({ grow: 1, gap: 10, along: 'center', on: 'card.normal', shown: 类型('添加') }, [
      icon('plus', 40),
      text('', 'label', '创建新角色'),
    ]),
  ]),

  组件_角色管理_角色删除: popup('删除角色', { gap: 28 }, [
    row({ gap: 20 }, [
      portrait('组件_通用_头像', 96),
      rich('文本_等级', 'label', '确定要删除这个[color=bad]Lv.{count}[/color]的角色吗？', { wrap: true, grow: 1 }),
    ]),
    row({ gap: 16, along: 'center' }, [
      button('按钮_取消', 'secondary', '取消', { width: WIDTH }),
      button('按钮_确定', 'danger', '删除', { width: WIDTH }),
    ]),
  ]),
};
