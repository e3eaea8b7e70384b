import {
  button,
  column,
  countdown,
  eventPage,
  halfFigure,
  heap,
  icon,
  list,
  loader,
  notch,
  pages,
  rectangle,
  round,
  row,
  skin,
  tapArea,
  text,
  view,
} from './blocks';

const 购买 = pages('购买', '是', '否');
const 倒计时 = pages('倒计时', '否', '是');
const 选中 = pages('选中', '否', '是');
const 售罄 = pages('售罄', '否', '是');
const 左 = pages('左', '灭', '亮');
const 右 = pages('右', '灭', '亮');

const day = <D extends string, T extends string>(date: D, time: T) => row({ gap: 8 }, [text(date, 'note'), text(time, 'note')]);

export const packages = {
  activitySeasonGift: {
    组件_精选礼包: view(
      { moves: { t0: [{ of: 'icon', ms: 260, scale: [0.6, 1], ease: 'backOut' }] } },
      eventPage(
        '精选礼包',
        [
          text('文本_活动', 'body', '', { wrap: true }),
          row({ gap: 8 }, [
            icon('time', 26),
            column({ grow: 1, gap: 2 }, [day('文本_时间1', '文本_时间3'), day('文本_时间2', '文本_时间4')]),
          ]),
        ],
        [
          column({ grow: 1, minHeight: 380, pad: [18, 18], gap: 14, along: 'between', across: 'center' }, [
            loader('icon_bg', undefined, { pin: 0, fit: 'cover' }),
            loader('effect', undefined, { pin: {} }),
            row({ self: 'stretch', height: 34, along: 'end' }, [
              row({ skin: 'pill', gap: 8, pad: [14, 4], shown: 倒计时('是') }, [text('', 'note', '补货'), countdown()]),
            ]),
            loader('icon', 150),
            column({ skin: 'panel.dark', gap: 12, pad: [18, 16], self: 'stretch', across: 'center' }, [
              text('文本_礼包', 'heading'),
              list('list', 'ui://common/组件_通用_物品', {
                flow: 'row',
                cell: 92,
                gap: 12,
                height: 92,
                along: 'center',
                self: 'stretch',
                scroll: false,
              }),
              text('文本_限购', 'note'),
            ]),
          ]),
          row({ gap: 4 }, [
            icon('left', 30, { when: [[左('灭'), { alpha: 0.25 }]] }),
            list('list2', 'ui://activitySeasonGift/组件_礼包', {
              flow: 'row',
              gap: 8,
              pad: [2, 8],
              height: 152,
              grow: 1,
              scroll: 'horizontal',
            }),
            icon('right', 30, { when: [[右('灭'), { alpha: 0.25 }]] }),
          ]),
          row({ along: 'center' }, [
            button('按钮_购买', 'primary', '', { width: 320, greys: true, when: [[购买('否'), { alpha: 0.6 }]] }),
          ]),
        ],
        { height: 180 },
      ),
    ),
    组件_礼包: column(
      {
        press: 'card',
        width: 124,
        height: 134,
        gap: 4,
        along: 'center',
        across: 'center',
        when: [[选中('是'), { skin: 'card.selected' }]],
      },
      [
        loader('icon', 64, { when: [[售罄('是'), { alpha: 0.4 }]] }),
        text('文本_名字', 'note', '', { wrap: true, align: 'center', self: 'stretch' }),
        icon('check', 54, { pin: {}, shown: 售罄('是') }),
      ],
    ),
  },

  activityRecommendLimit: {
    组件_推荐礼包_主界面: column({ width: 640, height: 1136, on: 'panel.dark' }, [
      loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/town' }),
      tapArea('组件_通用_全屏界面标识', { width: 0, height: 0, pin: {} }),
      notch(),
      row({ height: 76, pad: [12, 8] }, [round('按钮_返回', 'left')]),
      column({ grow: 1, along: 'end', across: 'center' }, [
        skin('', 'light.glow', { width: 620, height: 620, pin: { bottom: -60 } }),
        halfFigure('', 500, { shows: 'halves/merchant' }),
      ]),
      column({ pad: [14, 0, 14, 28] }, [
        column({ skin: 'panel.frame', pad: [30, 64, 30, 34], gap: 16, across: 'center' }, [
          row({ gap: 8 }, [icon('time', 28), text('文本_倒计时', 'number', '还剩{time=31:47:20}')]),
          heap('list', { self: 'stretch' }),
          row([
            text('文本_原价', 'label', '原价{momey=98}元', { ink: 'inkSoft' }),
            rectangle('', { fill: 'bad', height: 3, pin: { left: -3, right: -3 } }),
          ]),
          button('按钮_确定', 'primary', '', { width: 340 }),
          row({ skin: 'panel.banner', height: 76, minWidth: 380, along: 'center', pin: { top: -34 } }, [
            text('文本_标题', 'title'),
          ]),
        ]),
      ]),
    ]),
  },
};
