import { all, any, column, icon, loader, pages, row, text, view } from '../blocks';
import type { Condition, Icon, Ink, Piece, Pieces, View } from '../blocks';

/** Hangs below the place that code gives it, with its middle there. */
const label = <N extends string>(content: Pieces<N>): View =>
  view({ pivot: [0.5, 0], anchor: true }, column({ gap: 2, across: 'center', on: 'pill' }, content));

/** Below what a place is called: what goes on there, or until when it does. */
const state = (sign: Icon, words: string, shown: Condition, ink?: Ink): Piece =>
  row({ gap: 4, shown }, [icon(sign, 24), text('', 'note', words, { ink })]);
const time = (name: string, shown?: Condition) => text(name, 'number', '00:59:59', { shown });

const 我的基地 = pages('我的基地', '否', '是');
const 职位 = pages('职位', '否', '是');
const 背景 = pages('背景', '否', '是');
const 倒计时 = pages('time', 'no', 'yes');
const 要塞 = pages('状态', '可攻击', '刷新中', '驻守绿', '驻守红', '争夺', '争夺跨服');
const 皇城 = pages('状态', '无', '和平', '占领', '争夺');
const 皇城倒计时 = pages('时间', '否', '是');
const 魔龙 = pages('状态', '他人', '自己');
const 进攻中 = pages('进攻中', '否', '是');
const 西瓜 = pages('倒计时', '隐藏', '显示');

export default {
  组件_世界_建筑等级: label([text('level', 'number', 'Lv. {level}')]),
  组件_世界_建筑名字: label([
    row({ gap: 14 }, [
      loader('组件_玩家官职', [30, 30], { shown: 职位('是') }),
      row({ skin: 'levelShield', width: 36, height: 39, along: 'center' }, [
        loader('图片_等级底', undefined, { pin: 0, shown: 背景('是') }),
        text('level', 'note'),
      ]),
      row([
        loader('图片_名字底', undefined, {
          fit: 'stretch',
          pin: { left: -20, right: -20, top: 0, bottom: 0 },
          shown: 背景('是'),
        }),
        // On a ribbon, gold couldn't be read
        text('name', 'label', '', { when: [[all(我的基地('是'), 背景('否')), { ink: 'gold' }]] }),
      ]),
    ]),
  ]),
  组件_世界_名字: label([text('name', 'label')]),
  组件_世界_资源田名字信息: label([text('文本_名字', 'note'), time('文本_时间', 倒计时('yes'))]),
  组件_世界_联盟堡垒信息: label([text('文本_名字', 'label')]),
  组件_世界_皇城信息: label([
    text('文本_名称', 'heading'),
    // Below a tower in the middle of the screen is room for one line
    row({ gap: 12 }, [
      state('peaceShield', '和平', 皇城('和平')),
      state('defend', '占领中', 皇城('占领'), 'gold'),
      state('attack', '争夺中', 皇城('争夺')),
      time('文本_时间', 皇城倒计时('是')),
    ]),
  ]),
  组件_世界_要塞信息: label([
    text('文本_名称', 'label'),
    state('time', '刷新中', 要塞('刷新中')),
    state('attack', '可攻击', 要塞('可攻击')),
    state('defend', '驻守中', 要塞('驻守绿'), 'gold'),
    state('defend', '驻守中', 要塞('驻守红')),
    state('attack', '争夺中', any(要塞('争夺'), 要塞('争夺跨服'))),
    time('文本_时间', any(要塞('刷新中'), 要塞('驻守绿'), 要塞('驻守红'), 要塞('争夺'))),
  ]),
  组件_世界_魔龙信息: label([
    text('文本_名称', 'label', '', { when: [[魔龙('自己'), { ink: 'gold' }]] }),
    state('attack', '进攻中', 进攻中('是')),
    time('文本_时间', 进攻中('否')),
  ]),
  组件_世界_西瓜田信息: label([text('文本_名称', 'note'), time('文本_时间', 西瓜('显示'))]),
  /** On a city, from the middle of its ground: code places both. */
  组件_世界_城池旗帜: view(
    { pivot: [0.5, 0.5], anchor: true },
    row({ width: 2, height: 2 }, [
      loader('组件_建筑装饰', [56, 56], { anchor: true, pin: {} }),
      loader('flagIcon', [34, 25], { anchor: true, pin: {} }),
    ]),
  ),
};
