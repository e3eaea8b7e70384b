import {
  button,
  column,
  help,
  icon,
  list,
  loader,
  pages,
  paidWith,
  part,
  popup,
  popupPage,
  progress,
  row,
  text,
  use,
} from '../blocks';
import type { Piece } from '../blocks';

/** A building of the world on its ground. */
const place = (size: number): Piece<'组件_展台' | '组件_通用_建筑_世界'> =>
  row({ width: size, height: size, on: 'panel.dark' }, [
    loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/meadow' }),
    part('组件_展台', column([use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', { pivot: [0.5, 0.5] })]), {
      pivot: [0.5, 0.5],
      scale: size / 320,
      pin: {},
    }),
  ]);

const 状态 = pages('状态', '暂未开启', '可建造', '建造中', '已建造');
const 前往 = pages('前往', '无', '否', '是');
const 满级 = pages('满级', '否', '是');

export default {
  组件_联盟_领地: column({ width: 600, height: 900, tall: true }, [
    use('组件_通用_弹窗', 'ui://common/组件_通用_弹窗', { pin: 0, words: '领地' }),
    row({ pad: [38, 50, 38, 0], gap: 10 }, [use('分页列表', 'ui://common/组件_分页列表1', { grow: 1, order: 1 }), help()]),
  ]),
  组件_联盟_堡垒: popupPage([list('列表', 'ui://league/组件_联盟_堡垒_行', { grow: 1, gap: 12, scroll: 'vertical' })]),
  组件_联盟_堡垒_行: row({ press: 'card', minHeight: 168, gap: 16 }, [
    place(136),
    column({ grow: 1, gap: 6 }, [
      text('文本_名字', 'heading'),
      text('', 'label', '暂未开启', {
        ink: 'inkSoft',
        when: [
          [状态('可建造'), { words: '可建造', ink: 'good' }],
          [状态('建造中'), { words: '建造中', ink: 'link' }],
          [状态('已建造'), { words: '已建造', ink: 'good' }],
        ],
      }),
      text('文本_条件1', 'note', '盟友达到{count}人', { ink: 'inkSoft', shown: 状态('暂未开启') }),
      text('文本_条件2', 'note', '{count2}级以上盟友达到{count}人', { ink: 'inkSoft', shown: 状态('暂未开启') }),
      row({ gap: 8, shown: 状态('建造中', '已建造') }, [icon('build', 26), text('文本_进度', 'note')]),
      text('文本_坐标', 'note', '', { ink: 'link', shown: 状态('建造中', '已建造') }),
    ]),
    icon('plus', 44, { shown: 状态('可建造') }),
    icon('location', 44, { shown: 状态('建造中', '已建造') }),
    icon('lock', 44, { shown: 状态('暂未开启') }),
  ]),
  组件_联盟_要塞: popupPage([
    list('列表', 'ui://league/组件_联盟_要塞_行', { grow: 1, gap: 12, scroll: 'vertical', shown: 前往('否') }),
    column({ grow: 1, gap: 28, along: 'center', across: 'center', shown: 前往('是') }, [
      icon('castle', 130, { alpha: 0.6 }),
      text('', 'body', '联盟还没有占领要塞。到世界上去找一座吧！', { ink: 'inkSoft', wrap: true, width: 400, align: 'center' }),
      button('按钮_确定', 'primary', '前往', { minWidth: 240 }),
    ]),
  ]),
  组件_联盟_要塞_行: row({ press: 'card', minHeight: 140, gap: 16 }, [
    place(112),
    column({ grow: 1, gap: 6 }, [text('文本_名字', 'heading'), text('文本_坐标', 'note', '', { ink: 'link' })]),
    icon('location', 44),
  ]),

  组件_联盟_堡垒捐献: popup('联盟堡垒', { width: 600, gap: 14 }, [
    row({ gap: 18 }, [
      place(200),
      column({ grow: 1, gap: 10 }, [
        row({ gap: 8 }, [text('', 'heading', 'Lv.'), text('文本_等级', 'heading')]),
        row({ gap: 8 }, [text('', 'note', '领地范围', { ink: 'inkSoft' }), text('文本_范围', 'label')]),
        row({ gap: 10 }, [
          button('按钮_前往', 'small', '前往', { sign: 'location' }),
          button('按钮_领地', 'small', '全部领地', { minWidth: 150 }),
        ]),
      ]),
    ]),
    column({ gap: 4 }, [
      row({ along: 'between' }, [text('', 'label', '建造进度'), text('文本_进度', 'note', '', { ink: 'inkSoft' })]),
      progress('进度条', 'marigold'),
    ]),
    column({ skin: 'panel.parchment', gap: 8 }, [
      row({ gap: 10 }, [icon('check', 28), text('文本_当前效果', 'body', '', { wrap: true, grow: 1 })]),
      row({ gap: 10, shown: 满级('否') }, [
        icon('up', 28),
        text('文本_下级效果', 'body', '', { wrap: true, grow: 1, ink: 'good' }),
      ]),
    ]),
    row({ along: 'between', shown: 满级('否') }, [
      row({ gap: 8 }, [text('', 'note', '今日金币捐献', { ink: 'inkSoft' }), text('文本_次数', 'label')]),
      text('文本_增加进度', 'label', '', { ink: 'good' }),
    ]),
    row({ gap: 14, shown: 满级('否') }, [
      paidWith('按钮_钻石捐献', 'diamond', '捐献'),
      paidWith('按钮_金币捐献', 'gold', '捐献'),
    ]),
  ]),

  组件_联盟_堡垒详细信息: popup('联盟堡垒', { width: 560 }, [
    row({ skin: 'panel.board', gap: 16 }, [
      place(136),
      column({ grow: 1, gap: 8 }, [text('文本_名字', 'heading'), text('文本_进度', 'label', '', { ink: 'inkSoft' })]),
    ]),
    row({ along: 'center' }, [button('按钮_删除', 'danger', '回收', { minWidth: 240 })]),
  ]),
};
