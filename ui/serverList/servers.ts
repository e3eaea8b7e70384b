/*
 * Lays out the server choice: groups on the left, and on the right a list whose rows show either a
 * server or a role of the player. Both lists name their row by a string that must match a key
 * below. `pages` declares the states of a row, and calling the result with a state gives the
 * condition used in `shown` and `when`.
 */
import { column, list, loader, pages, part, popup, row, skin, text } from '../blocks';
import type { Piece } from '../blocks';

const 选择 = pages('选择', '否', '是');
/**
 * The two halves of a row test opposite states, so one of them is shown at a time.
 */
const 服务器切换 = pages('服务器切换', '其他服务器', '我的服务器');
/**
 * 流畅 has no override: its word and ink are the defaults of the text. The other three replace both,
 * and 维护 also changes the skin of the card.
 */
const 状态 = pages('状态', '流畅', '拥挤', '爆满', '维护');
/**
 * Each ribbon tests one state, so 新和推荐 shows a single gold 新服 and not the other two ribbons. 普通
 * matches none and shows no ribbon.
 */
const 类型 = pages('类型', '普通', '推荐', '新的', '新和推荐');

/** A word on a ribbon that only some servers have. */
const ribbon = (words: string, look: 'gold' | 'sky', shown: ReturnType<typeof 类型>): Piece =>
  row({ skin: `ribbon.${look}`, minWidth: 116, height: 46, along: 'center', shown }, [text('', 'small', words)]);

/**
 * A group takes the skin toggle.on while 选择 is 是, and otherwise keeps the look that `press` gives
 * it.
 */
export default {
  组件_服务器列表: popup('选择服务器', { width: 592, height: 880, tall: true }, [
    row({ grow: 1, gap: 10 }, [
      list('列表_服务器选择列表', 'ui://serverList/组件_服务器分组', { width: 164, gap: 8, self: 'stretch' }),
      column({ skin: 'panel.well', grow: 1, pad: 8, self: 'stretch' }, [
        list('列表_服务器列表', 'ui://serverList/组件_服务器行', { grow: 1, gap: 8 }),
      ]),
    ]),
  ]),

  组件_服务器分组: row({ press: 'toggle', height: 66, along: 'center', when: [[选择('是'), { skin: 'toggle.on' }]] }, [
    text('title', 'small'),
  ]),

  // A role of the player, or a server
  组件_服务器行: column([
    part(
      '我的服务器',
      row({ press: 'card', minHeight: 92, gap: 12 }, [
        row({ width: 64, height: 64 }, [
          skin('', 'avatar', { pin: 0 }),
          loader('icon', 52, { pin: {} }),
          skin('', 'avatar.rim', { pin: 0 }),
        ]),
        column({ grow: 1, gap: 4 }, [
          text('文本_名字', 'label', '{name}', { wrap: true }),
          row({ gap: 10 }, [
            text('文本_服务器', 'note', '{serverId}', { ink: 'inkSoft', grow: 1, wrap: true }),
            text('文本_等级', 'note', 'Lv. {level}'),
          ]),
        ]),
      ]),
      { shown: 服务器切换('我的服务器') },
    ),
    part(
      '其他服务器',
      row({ press: 'card', minHeight: 84, gap: 8, when: [[状态('维护'), { skin: 'card.disabled' }]] }, [
        column({ grow: 1, gap: 4 }, [
          text('文本_服务器名字', 'label', '', { wrap: true }),
          text('', 'note', '流畅', {
            ink: 'good',
            when: [
              [状态('拥挤'), { words: '拥挤', ink: 'inkSoft' }],
              [状态('爆满'), { words: '爆满', ink: 'bad' }],
              [状态('维护'), { words: '维护', ink: 'inkSoft' }],
            ],
          }),
        ]),
        ribbon('推荐', 'gold', 类型('推荐')),
        ribbon('新服', 'sky', 类型('新的')),
        ribbon('新服', 'gold', 类型('新和推荐')),
      ]),
      { shown: 服务器切换('其他服务器') },
    ),
  ]),
};
