import { column, countdown, drawButton, goods, help, heroSign, loader, round, row, tabPage, text, use } from '../blocks';

export default {
  组件_英雄_限时招募: tabPage([
    column({ grow: 1, on: 'panel.dark' }, [
      use('组件_英雄_形象', 'ui://common/组件_通用_英雄_形象', { pin: { left: 0, right: 0, top: 0, bottom: 250 } }),
      row({ pad: [12, 12], along: 'between' }, [
        row({ skin: 'ribbon.gold', minWidth: 170, along: 'center' }, [text('文本_品质', 'label')]),
        row({ skin: 'pill', height: 44, pad: [14, 0] }, [countdown()]),
      ]),
      row({ pad: [12, 4], along: 'end', gap: 8 }, [round('英雄详情', 'info'), round('奖励预览', 'gift'), help()]),
      column({ grow: 1 }, []),
      column({ skin: 'panel.board', gap: 12 }, [
        heroSign(),
        row({ skin: 'panel.well', gap: 14 }, [
          goods('组件_通用_物品', 92),
          column({ grow: 1, gap: 4 }, [
            text('文本_技能名字', 'label'),
            text('文本_描述', 'note', '', { ink: 'inkSoft', wrap: true }),
          ]),
        ]),
        row({ along: 'between' }, [
          row({ gap: 8 }, [loader('券', 36), text('技能书数量', 'body', '拥有{num=0}张')]),
          text('剩余招募次数', 'body', '今日还可招募{num=0}次'),
        ]),
        row({ gap: 16 }, [drawButton('按钮_1次', 'secondary', { grow: 1 }), drawButton('按钮_10次', 'primary', { grow: 1 })]),
      ]),
    ]),
  ]),
};
