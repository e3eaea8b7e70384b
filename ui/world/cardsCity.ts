import { button, column, goods, offerButton, pages, part, popup, row, tapArea, text } from '../blocks';
import type { Piece } from '../blocks';

const 迁城道具 = pages('迁城道具', '有', '无');

const 存在道具 = pages('存在道具', '有', '无');
const 选择框 = pages('选择框', '无', '有');
const 使用方式 = pages('使用方式', '道具', '钻石');

const held = <N extends string>(name: N): Piece<N> =>
  row({ gap: 6 }, [text('', 'note', '拥有', { ink: 'inkSoft' }), text(name, 'number')]);

const shield = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    column({ skin: 'card.normal', gap: 8, across: 'center', when: [[选择框('有'), { skin: 'card.selected' }]] }, [
      goods('组件_通用_物品', 112, { touchable: false }),
      text('name', 'note', '', { wrap: true, align: 'center' }),
      column({ height: 30, along: 'center' }, [row({ shown: 存在道具('有') }, [held('num')])]),
      tapArea('按钮_透明', { pin: 0 }),
    ]),
    { grow: 1 },
  );

/** What the player does with his own city on the map. */
export default {
  组件_世界_迁移基地信息: popup('迁移城市', {}, [
    row({ skin: 'card.normal', gap: 16 }, [
      goods('组件_通用_物品', 104),
      column({ grow: 1, gap: 8 }, [text('name', 'heading'), held('number')]),
    ]),
    text('文本_描述', 'body', '', { wrap: true }),
    row({ along: 'center', pad: [0, 12, 0, 0] }, [
      button('按钮_使用', 'primary', '使用', { width: 270, shown: 迁城道具('有') }),
      offerButton('按钮_立刻使用', 'primary', '立刻迁城', { shown: 迁城道具('无') }),
    ]),
  ]),
  组件_世界_使用护盾: popup('和平护盾', { width: 580 }, [
    text('', 'body', '护盾下无人能攻击你的城市。一旦你攻击别人，护盾就会消失。', { wrap: true, ink: 'inkSoft' }),
    row({ gap: 12 }, [shield('组件_护盾1'), shield('组件_护盾2'), shield('组件_护盾3')]),
    row({ along: 'center', pad: [0, 12, 0, 0] }, [
      button('按钮_确定', 'primary', '使用', { width: 270, shown: 使用方式('道具') }),
      offerButton('按钮_立刻使用', 'primary', '立刻使用', { shown: 使用方式('钻石') }),
    ]),
  ]),
};
