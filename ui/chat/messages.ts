import {
  all,
  button,
  column,
  icon,
  loader,
  pages,
  part,
  POINTER,
  portrait,
  rich,
  row,
  sign,
  skin,
  speech,
  tapArea,
  text,
  use,
} from '../blocks';
import type { Pad, Piece } from '../blocks';

const 类型 = pages('类型', '聊天', '时间', '坐标', '分享', '集结', '交换');
const 位置 = pages('位置', '左', '右', '中');
const 翻译 = pages('翻译', '否', '是');
const 已翻译 = pages('已翻译', '否', '是');
const 性别 = pages('性别', '男', '女');

const 分享 = pages('分享', '普通', '联盟', '前往');
const 胜败 = pages('胜败', '无', '胜利', '失败');
const 状态 = pages('状态', '交换中', '已取消', '已交换');

/** More than a player can write, unless he means to cover the words of others. */
const LINES = 12;

/** Below what somebody else has said. */
const translation = [
  skin('翻译_分割', 'divider', { shown: 已翻译('是') }),
  rich('文本_翻译', 'body', '', { lines: LINES, maxWidth: 380, ink: 'link', shown: 已翻译('是') }),
];

/** Room for the button that joins a rally, at the far end of its card. */
const JOIN = 118;

/** Face, name and words: others on the left, the player on the right. */
const speaker = (side: '左' | '右'): Piece => {
  const own = side === '右';
  const end = own ? 'end' : 'start';
  const fromFace = (...pieces: Piece[]): Piece[] => (own ? pieces.reverse() : pieces);
  const inBubble = (near: number, far: number, top = 0, bottom = top): Pad =>
    own ? [far, top, near + POINTER, bottom] : [near + POINTER, top, far, bottom];

  return row(
    { pad: [0, 0, 0, 5], along: end, across: 'start', shown: all(位置(side), 类型('聊天', '坐标', '分享', '集结', '交换')) },
    [
      ...fromFace(
        row({ width: 82, height: 78, along: 'center' }, [
          portrait(own ? '组件_通用_私聊头像_右' : '组件_通用_私聊头像', 78),
          tapArea(`按钮_${side}`, { pin: 0 }),
        ]),
        column({ grow: 1, gap: 4, across: end }, [
          row({ height: 26, pad: [24, 0], gap: 10 }, [
            ...fromFace(
              row({ gap: 6 }, [
                text(`文本_区服_${side}`, 'note', '', { ink: 'link' }),
                text(`文本_名字_${side}`, 'note'),
                text(`文本_等级_${side}`, 'note', '', { ink: 'inkSoft' }),
                text(`文本_地区_${side}`, 'note', '', { ink: 'inkSoft' }),
                text(`文本_服务器_${side}`, 'note', '', { ink: 'inkSoft' }),
              ]),
              part(`性别${side}`, row([icon('man', 24, { shown: 性别('男') }), icon('woman', 24, { shown: 性别('女') })])),
              loader(own ? 'flagIcon' : 'flagIcon2', [36, 26]),
            ),
          ]),
          row([
            // As large as what is said
            column({ minWidth: 100, minHeight: 58, on: 'bubble' }, [
              speech(`聊天_背景${side}`, own),
              column({ pad: inBubble(24, 24, 16, 17), gap: 8, shown: 类型('聊天') }, [
                rich(`文本_内容_${side}`, 'body', '', { lines: LINES, maxWidth: 380 }),
                ...(own ? [] : translation),
              ]),
              row({ pad: inBubble(16, 17, 18), shown: 类型('坐标') }, [use(`组件_坐标_${side}`, 'ui://chat/组件_聊天_坐标')]),
              row(
                {
                  width: 400,
                  pad: inBubble(0, 0),
                  shown: 类型('分享', '集结'),
                  when: [[类型('集结'), { pad: inBubble(0, JOIN) }]],
                },
                [use(`组件_分享_${side}`, 'ui://chat/组件_聊天_分享', { grow: 1 })],
              ),
              row({ width: 400, pad: inBubble(0, 0), shown: 类型('交换') }, [
                use(`组件_交换_${side}`, 'ui://chat/组件_聊天_交换', { grow: 1 }),
              ]),
            ]),
            !own && sign('按钮_翻译左', 'translate', { shown: 翻译('是') }),
          ]),
        ]),
      ),
    ],
  );
};

export default {
  组件_聊天_消息: column([
    row({ height: 38, along: 'center', shown: 类型('时间') }, [text('文本_时间', 'note', '', { ink: 'inkSoft' })]),
    row({ pad: [0, 0, 0, 12], along: 'center', shown: all(位置('中'), 类型('聊天')) }, [
      row({ pad: [18, 8], minWidth: 420, along: 'center', on: 'panel.dark' }, [
        skin('聊天_背景中', 'panel.dark', { pin: 0 }),
        rich('文本_内容_中', 'note', '', { wrap: true, maxWidth: 480, align: 'center' }),
      ]),
    ]),
    speaker('左'),
    speaker('右'),
    button('按钮_集结加入', 'smallPrimary', '加入', {
      greys: true,
      width: 104,
      pin: { left: 364, top: 58 },
      shown: 类型('集结'),
      when: [[位置('右'), { pin: { right: 364, top: 58 } }]],
    }),
  ]),

  组件_聊天_坐标: row({ height: 36, gap: 6 }, [
    icon('location', 34),
    text('文本_坐标', 'label', '', { ink: 'link' }),
    tapArea('按钮_坐标', { pin: -16 }),
  ]),

  组件_聊天_分享: row({ minHeight: 110, pad: [14, 12], gap: 12, on: 'bubble' }, [
    portrait('组件_通用_头像', 78, { shown: 分享('普通') }),
    column({ grow: 1 }, [
      text('文本_名字', 'body', '', { lines: 4 }),
      text('文本_坐标', 'body', '', { ink: 'link', shown: 分享('普通') }),
      text('', 'label', '胜利', { ink: 'good', shown: 胜败('胜利') }),
      text('', 'label', '失败', { ink: 'bad', shown: 胜败('失败') }),
    ]),
    icon('replay', 44, { shown: 胜败('胜利', '失败') }),
    button('按钮_申请加入', 'smallPrimary', '加入', { width: 104, shown: 分享('联盟') }),
    button('按钮_前往', 'small', '前往', { shown: 分享('前往') }),
    tapArea('按钮_透明', { pin: 0, shown: 分享('普通') }),
  ]),

  组件_聊天_交换: row({ height: 90, pad: [14, 8], gap: 12, on: 'bubble' }, [
    row({ skin: 'panel.well', width: 64, height: 64, pad: 0, along: 'center' }, [
      loader('icon', 40),
      text('文本_数量', 'number', '', { pin: { right: 6, bottom: 2 } }),
    ]),
    text('文本_描述', 'note', '', { wrap: true, maxHeight: 72, grow: 1 }),
    button('按钮_确定', 'smallPrimary', '交换', { shown: 状态('交换中') }),
    text('', 'note', '已取消', { ink: 'inkSoft', shown: 状态('已取消') }),
    text('', 'note', '已交换', { ink: 'good', shown: 状态('已交换') }),
  ]),
};
