import {
  all,
  badge,
  button,
  column,
  dock,
  icon,
  list,
  loader,
  pages,
  part,
  priceButton,
  progress,
  row,
  sign,
  skin,
  sticker,
  tapArea,
  text,
  use,
  view,
} from './blocks';
import type { Page, Piece } from './blocks';

const CARD = { width: 178, height: 288 } as const;

const 分页 = pages('分页', '建造', '招募');
const 列表空 = pages('列表空', '否', '是');
const 一键招募 = pages('一键招募', '否', '是');

/** On the edge of the panel. */
const tab = <N extends string>(name: N, words: string, chosen: Page): Piece<N> =>
  part(
    name,
    row({ press: 'tab', height: 53, minWidth: 150, along: 'center', when: [[chosen, { skin: 'tab.selected', height: 56 }]] }, [
      text('title', 'label', words),
      badge(),
    ]),
  );

// The sides of a card
const 状态 = pages('状态', '建造', '升级');

const 招募 = pages('招募', '否', '是');
const 开启 = pages('开启', '是', '否');
const 翻面 = pages('翻面', '说明', '可升级');
const 消耗 = pages('消耗', '否', '是', '拥有');

const 内容 = pages('内容', '说明', '升级', '满级');

const 解锁 = pages('解锁', '否', '是');
const 可升级 = pages('可升级', '否', '是');

export default {
  // Lies over the city, which stays in use above it
  组件_建造_主界面: dock([
    row({ pin: { left: 24, top: -53 }, gap: 6, across: 'end' }, [
      tab('按钮_建造', '建造', 分页('建造')),
      tab('按钮_招募', '招募', 分页('招募')),
    ]),
    row({ height: CARD.height }, [
      // From edge to edge, with room for what reaches over the cards
      list('分页_列表', 'ui://buildingsBuild/组件_建造_列表项', {
        flow: 'row',
        gap: 8,
        pad: [12, 10],
        pin: { left: -16, top: -10, right: -16, bottom: -10 },
        scroll: 'horizontal',
      }),
      row({ pin: 0, along: 'center', shown: 列表空('是') }, [text('', 'label', '没有可招募兵营的建筑')]),
    ]),
    row({ gap: 18, height: 74, shown: all(分页('招募'), 一键招募('是')) }, [
      part(
        '组件_一键征兵提示',
        row({ skin: 'pill', width: 230, height: 52, gap: 8 }, [
          icon('check', 34),
          text('文本_士兵数量', 'note', '已招募{count}'),
        ]),
      ),
      button('按钮_一键招募', 'primary', '一键招募', { sign: 'infantry', grow: 1 }),
    ]),
  ]),

  组件_建造_列表项: view(
    {
      pivot: [0.5, 0.5],
      moves: {
        建筑_显示: [{ ms: 240, scale: [0.5, 1], alpha: [0, 1], ease: 'backOut' }],
        翻到背面: [
          { of: '组件_建造', ms: 110, scaleX: [1, 0], ease: 'quadIn' },
          { at: 110, page: 状态('升级') },
          { of: '组件_升级', at: 110, ms: 110, scaleX: [0, 1], ease: 'quadOut' },
        ],
        翻到正面: [
          { of: '组件_升级', ms: 110, scaleX: [1, 0], ease: 'quadIn' },
          { at: 110, page: 状态('建造') },
          { of: '组件_建造', at: 110, ms: 110, scaleX: [0, 1], ease: 'quadOut' },
        ],
      },
    },
    column({ ...CARD }, [
      use('组件_建造', 'ui://buildingsBuild/组件_建造_正面', { pin: 0, pivot: [0.5, 0.5], shown: 状态('建造') }),
      use('组件_升级', 'ui://buildingsBuild/组件_建造_背面', { pin: 0, pivot: [0.5, 0.5], shown: 状态('升级') }),
      sticker('', '新', { shown: 解锁('是') }),
      skin('', 'badge.dot', { pin: { right: 2, top: 164 }, shown: 可升级('是') }),
    ]),
  ),
  组件_建造_正面: column({ skin: 'card.normal', ...CARD, pad: [12, 12, 12, 14], across: 'center', gap: 2 }, [
    tapArea('按钮_点击', { pin: 0 }),
    column({ height: 130 }, [
      // Half as large as in the city
      part('组件_展台', column([use('组件_建筑', 'ui://common/组件_通用_建筑', { pivot: [0.5, 0.5] })]), {
        pin: { top: 28 },
        pivot: [0.5, 0.5],
        scale: 0.5,
      }),
    ]),
    text('文本_建筑名称', 'body', '', { maxWidth: 154 }),
    text('文本_级别', 'note', '等级{level}', { ink: 'inkSoft' }),
    row({ grow: 1, self: 'stretch', along: 'center' }, [
      row({ shown: 招募('是'), grow: 1 }, [
        progress('进度条_兵营生产', 'leaf', { grow: 1 }),
        loader('icon', 60, { pin: { left: -12 } }),
        text('文本_士兵数量', 'number', '{count}/{most}', { pin: {}, on: 'bar.track' }),
      ]),
    ]),
    priceButton('按钮_招募', 'small', undefined, { self: 'stretch', height: 46, shown: 消耗('是') }),
    text('文本_拥有', 'label', '拥有{count}', { shown: 消耗('拥有') }),
    row({ gap: 6, shown: 开启('否') }, [icon('lock', 26), text('文本_解锁条件', 'note', '{0}级解锁')]),
    sign('按钮_说明界面', 'info', { pin: { right: -8, top: 156 }, shown: 翻面('说明') }),
    sign('按钮_升级界面', 'up', { pin: { right: -8, top: 156 }, shown: 翻面('可升级') }),
  ]),
  组件_建造_背面: column({ skin: 'card.selected', ...CARD, gap: 12, across: 'center', along: 'center' }, [
    tapArea('按钮_点击', { pin: 0 }),
    text('文本_功能说明', 'note', '', { wrap: true, align: 'center', shown: 内容('说明') }),
    text('', 'label', '已满级', { shown: 内容('满级') }),
    column({ gap: 8, across: 'center', shown: 内容('升级') }, [
      icon('research', 64),
      text('文本_当前级', 'body', '等级{level}'),
      icon('up', 34),
      text('文本_目标级', 'label', '等级{level}', { ink: 'good' }),
      button('按钮_研究科技', 'smallPrimary', '研究'),
    ]),
  ]),
};
