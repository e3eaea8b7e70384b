import {
  any,
  button,
  column,
  countdown,
  icon,
  list,
  loader,
  pages,
  part,
  popup,
  progress,
  rewards,
  row,
  skin,
  text,
  view,
} from '../blocks';

const 状态 = pages('状态', '等待', '建造', '召唤', '攻击');
const 召唤倒计时 = pages('召唤倒计时', '否', '是');
const 免费 = pages('免费', '否', '是');

export default {
  组件_联盟_机甲: view(
    {
      moves: { breathe: [{ of: 'icon', ms: 1600, scale: [1, 1.04], ease: 'sineInOut', times: -1, yoyo: true }] },
      always: 'breathe',
    },
    popup('联盟异兽', { width: 600, height: 1080, gap: 12 }, [
      column({ height: 320, on: 'panel.dark' }, [
        loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/meadow' }),
        skin('', 'light.glow', { width: 420, height: 320, pin: {}, pivot: [0.5, 0.5], shown: 状态('攻击') }),
        loader('icon', 240, { pin: { top: 6 } }),
        row({ skin: 'panel.dark', gap: 12, pin: { left: 10, right: 10, bottom: 10 }, along: 'between' }, [
          column({ gap: 2 }, [text('文本_等级', 'note', '', { ink: 'gold' }), text('文本_名字', 'label')]),
          column({ gap: 2, across: 'center' }, [text('', 'note', '生命', { ink: 'gold' }), text('文本_生命', 'label')]),
          column({ gap: 2, across: 'end' }, [
            text('', 'note', '停留', { ink: 'gold', when: [[状态('攻击'), { words: '剩余时间' }]] }),
            text('文本_时间', 'label'),
          ]),
        ]),
      ]),
      row({ gap: 10 }, [icon('experience', 32), progress('进度条_修理进度', 'grape', { grow: 1, title: 'valueAndMax' })]),
      list('列表_奖励', 'ui://league/组件_联盟_机甲_奖励', { grow: 1, gap: 8, scroll: 'vertical' }),
      row({ along: 'center', gap: 8, shown: 召唤倒计时('是') }, [
        text('', 'note', '可再次攻击', { ink: 'inkSoft' }),
        countdown('文本_召唤倒计时'),
      ]),
      row({ gap: 14, along: 'center', minHeight: 80 }, [
        part(
          '按钮_捐献',
          row({ press: 'button.secondary', height: 74, gap: 8, along: 'center' }, [
            text('title', 'button', '喂养', { when: [[免费('是'), { words: '免费喂养' }]] }),
            row({ gap: 4, shown: 免费('否') }, [loader('组件_图标', 40), text('文本_需要数量', 'button')]),
          ]),
          { grow: 1, shown: any(状态('召唤'), 状态('攻击')) },
        ),
        button('按钮_召唤', 'primary', '召唤', { sign: 'horn', grow: 1, shown: 状态('召唤') }),
        button('按钮_攻击', 'primary', '攻击', { sign: 'attack', grow: 1, shown: 状态('攻击') }),
        button('按钮_建造堡垒', 'primary', '建造堡垒', { sign: 'build', minWidth: 280, shown: 状态('建造') }),
      ]),
    ]),
  ),
  组件_联盟_机甲_奖励: column({ skin: 'card.normal', gap: 6 }, [text('文本_标题', 'label'), rewards('列表', 84)]),
};
