/*
 * Lays out the diamond shop: a tab page with a list of three columns, and the cell that fills it.
 * A cell holds two layouts, a card and a pack of diamonds, and 类型 chooses which of them shows. The
 * other states then switch pieces inside the chosen layout, so whoever fills a cell sets 类型
 * together with the states that this layout uses.
 */
import { button, column, icon, list, loader, pages, part, progress, row, shopCard, sticker, tabPage, text } from './blocks';

const 类型 = pages('类型', '卡', '钻石');
/**
 * In the card layout, 未购买 shows the words about the daily prize, 激活 the check and the selected
 * skin, and 进度 the bar with its number pinned over it.
 */
const 状态 = pages('状态', '未购买', '激活', '进度');
/**
 * Swaps the offer as a whole: 否 shows 组件_钻石 with 按钮_购买, while 是 shows 组件_钻石免费, 文本_观看视频 and 按钮_视频
 * in their place.
 */
const 免费 = pages('免费', '否', '是');
const 赠送 = pages('赠送', '否', '是');
const 双倍 = pages('双倍', '否', '是');
const 倒计时 = pages('倒计时', '否', '是');

export default {
  组件_商店_钻石商城: tabPage(
    [list('list', 'ui://shop/组件_商品', { grow: 1, columns: 3, gap: 10, lineGap: 10, pad: [4, 10], along: 'stretch' })],
    { under: '图标分页' },
  ),
  组件_商品: column([
    part(
      '组件_卡',
      column({ skin: 'card.normal', gap: 8, across: 'center', when: [[状态('激活'), { skin: 'card.selected' }]] }, [
        text('文本_名字', 'label'),
        loader('icon', 96),
        row({ height: 30, along: 'center' }, [
          row({ gap: 6, shown: 状态('激活') }, [icon('check', 26), text('', 'note', '生效中', { ink: 'good' })]),
          text('', 'note', '每天领奖', { ink: 'inkSoft', shown: 状态('未购买') }),
          progress('组件_进度', 'grape', { width: 150, shown: 状态('进度') }),
          text('文本_进度', 'number', '', { on: 'bar.track', pin: {}, shown: 状态('进度') }),
        ]),
        button('按钮_购买', 'small', '查看', { width: 164 }),
      ]),
      { shown: 类型('卡') },
    ),
    part(
      '组件_钻石',
      column([
        shopCard(
          [
            loader('icon', 96),
            text('组件_钻石', 'heading', '', { shown: 免费('否') }),
            text('组件_钻石免费', 'heading', '', { shown: 免费('是') }),
            row({ height: 28, along: 'center' }, [
              text('组件_赠送', 'note', '再送{count}', { ink: 'good', shown: 赠送('是') }),
              text('文本_观看视频', 'note', '', { ink: 'inkSoft', shown: 免费('是') }),
            ]),
          ],
          column([
            button('按钮_购买', 'smallPrimary', '', { shown: 免费('否') }),
            button('按钮_视频', 'smallClaim', '免费', { sign: 'adVideo', shown: 免费('是') }),
          ]),
        ),
        row({ skin: 'pill', gap: 4, pin: { right: 0, top: 0 }, shown: 倒计时('是') }, [
          icon('time', 20),
          text('文本_倒计时', 'note'),
        ]),
        sticker('', 'x2', { shown: 双倍('是') }),
      ]),
      { shown: 类型('钻石') },
    ),
  ]),
};
