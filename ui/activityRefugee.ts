import { button, column, eventPage, goods, icon, list, loader, part, popup, rich, row, text } from './blocks';
import type { Icon, Piece, Pieces } from './blocks';

/** One step on the way to the travellers. The next one follows below it. */
const station = <N extends string>(name: N, sign: Icon, title: string, content: Pieces, step: Piece): Piece<N> =>
  part(
    name,
    row({ skin: 'card.normal', gap: 16, pad: [18, 12] }, [
      row({ skin: 'panel.well', width: 104, height: 104, along: 'center' }, [icon(sign, 72)]),
      column({ grow: 1, gap: 6 }, [text('', 'heading', title), ...content]),
      step,
    ]),
    { grow: 1, self: 'stretch' },
  );

const then = (): Piece<never> =>
  row({ height: 22, along: 'center' }, [icon('right', 34, { rotation: 90, pin: {}, pivot: [0.5, 0.5] })]);

const hint = (words: string): Piece<never> => text('', 'body', words, { wrap: true, ink: 'inkSoft' });

export default {
  组件_活动_拯救难民: eventPage(
    '拯救难民',
    [
      text('', 'note', '护送旅人的酬谢', { wrap: true }),
      row({ gap: 10 }, [goods('组件_通用_物品1', 78), goods('组件_通用_物品2', 78)]),
    ],
    [
      station(
        '组件_获取求助信',
        'tasks',
        '获得求助信',
        [hint('完成军衔任务，打开宝箱。'), rich('文本_拥有', 'label', '拥有：{count=2}')],
        button('按钮_前往', 'small', '前往'),
      ),
      then(),
      station(
        '组件_使用求助信',
        'mail',
        '使用求助信',
        [hint('旅人会来到你的城市附近。')],
        part(
          '按钮_使用',
          row({ press: 'button.smallClaim', height: 56, minWidth: 126, gap: 6, along: 'center' }, [
            text('title', 'small', '使用'),
            loader('icon', 30),
            text('文本_需要数量', 'small'),
          ]),
        ),
      ),
      then(),
      station(
        '组件_前往难民营',
        'rally',
        '护送他们',
        [hint('发起集结，带他们平安离开废墟。')],
        button('按钮_前往', 'smallPrimary', '寻找'),
      ),
    ],
    { help: true },
  ),
  组件_活动_拯救难民列表: popup('遗迹废墟', { width: 560 }, [
    list('list', 'ui://activityRefugee/组件_活动_拯救难民_行', { gap: 10, maxHeight: 620, tall: true, scroll: 'vertical' }),
  ]),
  组件_活动_拯救难民_行: row({ press: 'card', width: 488, height: 112, gap: 16, pad: [16, 10] }, [
    loader('icon', 86),
    column({ grow: 1, gap: 4 }, [
      text('文本_名字', 'label'),
      row({ gap: 6 }, [icon('location', 26), text('文本_坐标', 'body', '', { ink: 'link' })]),
    ]),
    icon('right', 36),
  ]),
};
