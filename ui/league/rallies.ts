import { armyRow, button, column, countdown, icon, landmark, list, pages, popup, progress, row, text, view } from '../blocks';

const 进攻状态 = pages('进攻状态', '集结中', '行军中');
const 按钮 = pages('按钮', '无', '自己的', '已参加', '没参加');

const 状态 = pages('状态', '已就位', '行军中');
const 头像类型 = pages('头像类型', '队长', '攻');
const 成员按钮 = pages('按钮', '无', '加速', '遣返', '遣返加速');

export default {
  /** Friends who gather to fight together. */
  组件_联盟_加入战斗: popup('集结', { width: 600, height: 900, tall: true, gap: 12 }, [
    landmark([
      row({ gap: 12 }, [
        text('', 'note', '集结中', { ink: 'good', when: [[进攻状态('行军中'), { words: '行军中', ink: 'bad' }]] }),
        countdown('文本_时间'),
      ]),
    ]),
    progress('进度条', 'marigold'),
    row({ gap: 28, along: 'center' }, [
      text('文本_玩家数量', 'label', '部队 {num}/{max}'),
      text('文本_士兵数量', 'label', '士兵 {num}/{max}'),
    ]),
    list('列表', 'ui://league/组件_联盟_加入战斗_成员', { grow: 1, gap: 8 }),
    row({ along: 'center', minHeight: 84 }, [
      button('按钮_撤回', 'danger', '解散集结', { shown: 按钮('自己的'), minWidth: 300 }),
      button('按钮_召回', 'secondary', '召回部队', { shown: 按钮('已参加'), minWidth: 300 }),
      button('按钮_参与集结', 'primary', '参与集结', { sign: 'rally', shown: 按钮('没参加'), minWidth: 300 }),
    ]),
  ]),
  组件_联盟_加入战斗_成员: view(
    { as: { kind: 'button' } },
    armyRow(
      row([
        icon('march', 30, { shown: 状态('行军中') }),
        icon('check', 30, { shown: 状态('已就位') }),
        icon('rally', 34, { shown: 头像类型('队长'), pin: { left: -88, top: -50 } }),
      ]),
      '文本_时间',
      [
        column({ gap: 6 }, [
          button('按钮_加速', 'small', '加速', { shown: 成员按钮('加速', '遣返加速'), minWidth: 104 }),
          button('按钮_遣返', 'small', '遣返', { shown: 成员按钮('遣返', '遣返加速'), minWidth: 104 }),
        ]),
      ],
    ),
  ),
};
