/*
 * Builds the page where keys or diamonds open one chest after another. Four sets of pages drive
 * it: 档次 picks the look of the chest, 用钻石 and 全部开启 together pick what the footer offers, and 钥匙不足
 * marks a lack of keys. Code has to turn each of them, as none follows from another.
 */
import { all, button, column, eventPage, footer, icon, list, pages, part, rich, row, skin, stage, text, view } from './blocks';
import type { Condition, Piece } from './blocks';

/** The chest that comes next; the last page is for the evening, when all are open. */
const 档次 = pages('档次', '1', '2', '3', '4', '5', '6');
/**
 * With 是 the footer shows two buttons, diamonds and keys; with 否 it shows the one for keys alone.
 */
const 用钻石 = pages('用钻石', '否', '是');
/**
 * Hides all three buttons and shows the closing words and the check. The sixth page of 档次 doesn't
 * do that; it only fades the chest.
 */
const 全部开启 = pages('全部开启', '否', '是');
/**
 * Changes the skin of the key buttons and, unless all chests are open, shows the hint about
 * beating monsters.
 */
const 钥匙不足 = pages('钥匙不足', '否', '是');

/**
 * Makes the same button under two names, one for standing beside the diamond button and one for
 * standing alone. Their conditions exclude each other, so at most one is seen.
 */
const withKeys = <N extends string>(name: N, shown: Condition): Piece<N> =>
  part(
    name,
    row(
      { press: 'button.claim', height: 74, gap: 8, along: 'center', when: [[钥匙不足('是'), { skin: 'button.claim.disabled' }]] },
      [text('title', 'button', '打开'), icon('keyGold', 38), text('文本_需要数量', 'button')],
    ),
    { grow: 1, shown },
  );

/**
 * The box around the chest is 260 wide, as wide as the rays, but 200 high, so the rays reach 30
 * beyond it above and below.
 */
const CHEST = 170;

/**
 * In t0 the chest and the rays grow together for 320 ms, from their middles because both have
 * their pivot there. The rays end at alpha 0.9, the same as they have at rest, so nothing jumps
 * afterwards. The chest is wood on page 1, iron on 2 and 3, and gold from 4 on. The list of stars
 * has room for five: 5 × 40 and four gaps of 4 make 216 of its 220, and it doesn't scroll.
 */
export default {
  组件_活动_天降宝箱: view(
    {
      moves: {
        t0: [
          { of: '宝箱', ms: 320, scale: [0.4, 1], ease: 'backOut' },
          { of: '光', ms: 320, alpha: [0, 0.9], scale: [0.4, 1], ease: 'quadOut' },
        ],
      },
    },
    eventPage(
      '天降宝箱',
      [
        row({ gap: 8 }, [icon('keyGold', 34), text('文本_数量', 'heading', '0', { grow: 1 })]),
        rich('每日数量', 'note', '击败野怪可得钥匙，每天最多{num=9}把', { wrap: true }),
      ],
      [
        stage(
          'backdrops/night',
          300,
          [
            column({ pin: 0, along: 'center', across: 'center', gap: 10 }, [
              row({ gap: 10 }, [text('', 'label', '今日宝箱'), text('count', 'number')]),
              row({ width: CHEST + 90, height: CHEST + 30, along: 'center' }, [
                skin('光', 'rays', { width: 260, height: 260, pin: {}, pivot: [0.5, 0.5], alpha: 0.9 }),
                icon('chestWood', CHEST, {
                  name: '宝箱',
                  pivot: [0.5, 0.5],
                  when: [
                    [档次('2', '3'), { icon: 'chestIron' }],
                    [档次('4', '5'), { icon: 'chestGold' }],
                    [档次('6'), { icon: 'chestGold', alpha: 0.5 }],
                  ],
                }),
                icon('check', 80, { pin: {}, shown: 全部开启('是') }),
              ]),
              list('星', 'ui://activityADailyTreasure/组件_天降宝箱_星', {
                flow: 'row',
                gap: 4,
                cell: 40,
                width: 220,
                height: 40,
                along: 'center',
                scroll: false,
              }),
            ]),
          ],
          { grow: 1 },
        ),
        column({ skin: 'card.normal', gap: 10, across: 'center' }, [
          text('', 'label', '箱子里有'),
          list('list', 'ui://common/组件_通用_物品', {
            flow: 'row',
            cell: 96,
            gap: 10,
            height: 96,
            along: 'center',
            scroll: false,
            self: 'stretch',
          }),
          text('', 'note', '去地图上击败野怪，拿更多钥匙', { ink: 'bad', shown: all(钥匙不足('是'), 全部开启('否')) }),
          rich('文本_next', 'note', '新的宝箱在{num=00:00}到来', { ink: 'inkSoft' }),
        ]),
        button('按钮_求助好友', 'secondary', '求助好友', { sign: 'friends', self: 'center' }),
      ],
      {
        below: [
          footer([
            part(
              '按钮_钻石开启',
              row({ press: 'button.secondary', height: 74, gap: 8, along: 'center' }, [
                text('title', 'button', '打开'),
                icon('diamond', 36),
                text('文本_需要数量', 'button'),
              ]),
              { grow: 1, shown: all(用钻石('是'), 全部开启('否')) },
            ),
            withKeys('按钮_消耗_免费开启', all(用钻石('是'), 全部开启('否'))),
            withKeys('按钮_免费开启', all(用钻石('否'), 全部开启('否'))),
            text('', 'label', '今天的宝箱都开完了', { shown: 全部开启('是') }),
          ]),
        ],
      },
    ),
  ),
  组件_天降宝箱_星: row({ width: 40, height: 40 }, [icon('favourite', 40)]),
};
