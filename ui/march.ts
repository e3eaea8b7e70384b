import { button, column, icon, image, pages, part, portrait, round, row, tapArea, text, use } from './blocks';
import type { Piece } from './blocks';

const 状态 = pages('状态', '出征', '返回', '宝藏护送', '阻击', '抢夺宝藏');
const 倒计时 = pages('倒计时', '显示', '宝藏倒计时', '隐藏');

const WIDTH = 262;
/** Of those who march together, so many heads fit above them. */
const HEADS = ['头像1', '头像2', '头像3', '头像4', '头像5'] as const;

const time = <N extends string>(name: N): Piece<N> => row({ gap: 6 }, [icon('time', 24), text(name, 'number', '00:00:00')]);

/** Whose army it is, where it goes and how long it takes, with what the player can do about it. */
const card = column({ width: WIDTH, gap: 8, across: 'center' }, [
  row({ skin: 'panel.dark', pad: [12, 10], gap: 12, self: 'stretch' }, [
    tapArea('按钮_关闭', { pin: 0 }),
    portrait('组件_通用_头像', 68),
    column({ grow: 1, gap: 4 }, [
      row({ gap: 6 }, [
        text('name', 'label', '', { grow: 1 }),
        row({ gap: 4, shown: 状态('阻击') }, [icon('chestGold', 26), text('文本_数量', 'note', '0')]),
      ]),
      // Where a treasure goes, and where it is, take turns
      column({ gap: 4, shown: 倒计时('显示', '隐藏') }, [
        time('time'),
        row({ gap: 8 }, [icon('location', 24), text('x', 'note', 'X:0'), text('y', 'note', 'Y:0')]),
      ]),
      column({ gap: 4, shown: 倒计时('宝藏倒计时') }, [
        time('time2'),
        row({ gap: 8 }, [icon('eye', 24), text('文本_实时坐标', 'note', 'X:0 Y:0')]),
      ]),
    ]),
  ]),
  row({ gap: 16 }, [
    round('按钮_召回', 'recall', { size: 66, shown: 状态('出征', '抢夺宝藏') }),
    round('按钮_加速', 'faster', { size: 66, shown: 状态('出征', '返回') }),
    button('按钮_阻击', 'smallPrimary', '阻击', { shown: 状态('阻击') }),
    round('按钮_确定', 'check', { size: 66 }),
  ]),
]);

export default {
  // A piece of the way each, by whose army goes there
  组件_行军_路线_自己: image('march/own'),
  组件_行军_路线_敌人: image('march/enemy'),
  组件_行军_路线_同盟: image('march/ally'),
  组件_行军_路线_其他: image('march/other'),

  组件_行军_方向_通用: column({ width: 0, height: 0 }, [
    use('组件_通用_行军', 'ui://common/组件_通用_行军'),
    tapArea('按钮_透明', { width: 130, height: 130, pin: { left: -65, top: -90 } }),
  ]),
  组件_行军_集结玩家: column({ width: 0, height: 0 }, [
    row(
      { gap: 2, along: 'center', pin: { left: -110, top: -124 }, width: 220 },
      HEADS.map((name) => part(name, row([portrait('组件_通用_头像', 42)]))),
    ),
  ]),

  /** Lies over the screen, whose middle the army never leaves. */
  组件_行军_信息提示: column({ width: 640, height: 1136 }, [
    part(
      '组件_行军_信息',
      column({ width: 0, height: 0 }, [
        // Between the columns of the HUD there is room only below the army; those on the right may reach that far down
        part('组件_行军_信息', card, { pin: { left: -WIDTH / 2 - 60, top: 70 } }),
      ]),
      { pin: {} },
    ),
  ]),
};
