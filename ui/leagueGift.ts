/*
 * Lays out the screen of gifts from league mates: a chest with its progress on top, two tabs with
 * a list each below, and a footer for claiming everything. The page set 类型 ties the tabs to their
 * lists, so turning it changes the chosen tab, the visible list and the line about expiry
 * together. Both lists build their rows from the same exported component.
 */
import {
  badge,
  button,
  column,
  footer,
  fullScreen,
  help,
  icon,
  list,
  loader,
  pages,
  part,
  progress,
  row,
  skin,
  text,
  view,
} from './blocks';
import type { Page, Piece } from './blocks';

/**
 * Used on two levels: the screen picks a tab and a list with it, and a row picks the cell behind
 * its icon. A row in the rare list therefore needs its own page turned to '稀有'.
 */
const 类型 = pages('类型', '普通', '稀有');
/**
 * '有' comes first here, unlike in most yes-or-no sets, so choosing a page by number takes care.
 * '有' shows the button, '无' how many gifts are still needed for it.
 */
const 一键领取 = pages('一键领取', '有', '无');
/**
 * The hint lies over whichever list is open, so this page has to be set again when the tab
 * changes.
 */
const 空 = pages('空', '否', '是');

/**
 * The chosen tab is 56 high and the other 53. The column that holds tabs and board has a gap of
 * -3, which closes this difference so that the chosen tab meets the board.
 */
const tab = <N extends string>(name: N, words: string, chosen: Page): Piece<N> =>
  part(
    name,
    column({ height: 56 }, [
      row({ press: 'tab', height: 53, along: 'center', when: [[chosen, { skin: 'tab.selected', height: 56 }]] }, [
        text('title', 'label', words),
      ]),
      badge(),
    ]),
    { grow: 1, order: 1 },
  );

/**
 * The chest is a button made of layers: the glow is larger than its row, 150 by 130 against 120 by
 * 116, and is pinned, so it takes no room.
 */
export default {
  组件_联盟_礼物: fullScreen('联盟礼物', [
    column({ pad: [16, 12, 16, 4], gap: 12 }, [
      row({ skin: 'card.normal', gap: 16 }, [
        part(
          '按钮_宝箱',
          view(
            { as: { kind: 'button' } },
            row({ width: 120, height: 116, along: 'center' }, [
              skin('', 'light.glow', { width: 150, height: 130, pin: {} }),
              icon('chestGold', 100),
              text('文本_数量', 'heading', '', { pin: { right: 2, bottom: 2 }, on: 'bar.track' }),
              badge(),
            ]),
          ),
        ),
        column({ grow: 1, gap: 8 }, [
          row({ along: 'between' }, [
            row({ gap: 8 }, [text('', 'label', '联盟收藏'), text('文本_等级', 'label', '', { ink: 'link' })]),
            row({ gap: 6 }, [icon('keyGold', 30), text('文本_钥匙', 'label')]),
          ]),
          progress('进度条', 'grape', { title: 'value' }),
          text('文本_每日', 'note', '今日普通礼物{count}/{max}', { ink: 'inkSoft' }),
        ]),
      ]),
    ]),
    column({ grow: 1, pad: [8, 8, 8, 8], gap: -3 }, [
      row({ pad: [10, 0], gap: 6 }, [
        tab('按钮_普通', '普通礼物', 类型('普通')),
        tab('按钮_稀有', '稀有礼物', 类型('稀有')),
        help(),
      ]),
      column({ skin: 'panel.board', grow: 1, pad: [10, 12], gap: 10 }, [
        row({ gap: 8, along: 'center', shown: 类型('普通') }, [
          text('文本_倒计时', 'note', '{time=00:00:00}后全部过期', { ink: 'inkSoft' }),
        ]),
        list('列表_普通', 'ui://leagueGift/组件_联盟_礼物_行', { grow: 1, gap: 10, scroll: 'vertical', shown: 类型('普通') }),
        list('列表_稀有', 'ui://leagueGift/组件_联盟_礼物_行', { grow: 1, gap: 10, scroll: 'vertical', shown: 类型('稀有') }),
        column({ pin: {}, gap: 16, across: 'center', shown: 空('是') }, [
          icon('gift', 110, { alpha: 0.5 }),
          text('', 'body', '盟友送的礼物会放在这里', { ink: 'inkSoft' }),
        ]),
      ]),
    ]),
    footer([
      button('按钮_一键领取', 'claim', '全部领取', { minWidth: 300, shown: 一键领取('有') }),
      text('文本_一键领取', 'label', '集齐{num}个就能全部领取', { shown: 一键领取('无') }),
    ]),
  ]),
  组件_联盟_礼物_行: row({ skin: 'card.normal', minHeight: 118, gap: 14 }, [
    row({ skin: 'cell.3', along: 'center', when: [[类型('稀有'), { skin: 'cell.5' }]] }, [loader('icon', 66)]),
    column({ grow: 1, gap: 4 }, [
      text('文本_名字', 'label'),
      text('文本_描述', 'note', '', { ink: 'inkSoft', wrap: true }),
      row({ gap: 6 }, [icon('time', 22), text('文本_时间', 'note', '{time=00:00:00}')]),
    ]),
    button('按钮_领取', 'smallClaim', '领取'),
  ]),
};
