import { button, column, factRow, goods, icon, loader, pages, part, popup, priceButton, row, skin, text } from '../blocks';
import type { ChildOptions, Piece, Pieces } from '../blocks';

const 广告 = pages('广告', '否', '是');
const 免费 = pages('免费', '否', '是');

const PICTURE = 76;
const WIDTH = 130;

/** What brings gold, how often it still can today, and the step there. */
const source = <N extends string, M extends string>(
  name: N,
  words: string,
  picture: Piece<M>,
  step: Pieces<'按钮_前往'>,
  options?: ChildOptions,
): Piece<N> =>
  part(
    name,
    row({ skin: 'card.normal', width: 508, gap: 14 }, [
      picture,
      column({ grow: 1, gap: 2 }, [text('', 'label', words), text('文本_次数', 'note', '', { ink: 'inkSoft', keep: true })]),
      ...step,
    ]),
    options,
  );

export default {
  组件_主UI_我要金币: popup('我要金币', { width: 580 }, [
    row({ gap: 16 }, [
      icon('gold', 88),
      column({ grow: 1, gap: 6 }, [factRow('拥有金币', '文本_金币总量'), factRow('每分钟', '文本_每分钟获取')]),
      part('按钮_帮助', row({ press: 'button.help' }, [])),
    ]),
    skin('', 'divider', { height: 14 }),
    column({ gap: 10 }, [
      source(
        'btn_mf',
        '看视频得金币',
        goods('组件_通用_物品', PICTURE),
        [button('按钮_前往', 'smallClaim', '免费', { sign: 'adVideo', width: WIDTH })],
        { shown: 广告('是') },
      ),
      source('btn_gm', '购买金币', goods('组件_通用_物品', PICTURE), [
        priceButton('按钮_前往', 'smallPrimary', undefined, { resource: 'diamond', width: WIDTH }),
      ]),
      source('btn_yq', '摇钱树', loader('icon', PICTURE), [
        row({ width: WIDTH }, [
          button('按钮_前往', 'small', '前往', { width: WIDTH }),
          row({ skin: 'badge.count', pad: [12, 4], pin: { right: -6, top: -22 }, shown: 免费('是') }, [
            text('', 'small', '免费'),
          ]),
        ]),
      ]),
      source('btn_dj', '金币宝箱', goods('组件_通用_物品', PICTURE), [button('按钮_前往', 'small', '前往', { width: WIDTH })]),
    ]),
  ]),
};
