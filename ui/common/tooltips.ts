import { column, goods, pages, part, row, tapArea, text, view } from '../blocks';

/** What is in it is a matter of luck. */
const 随机 = pages('随机', '否', '是');

export default {
  // Code moves the note to what was tapped and reckons with its least height, which is that of "n0"
  组件_通用_物品提示: view(
    {
      opaque: true,
      moves: { t0: [{ of: '组件_提示', ms: 180, scale: [0.9, 1], alpha: [0, 1], ease: 'quadOut' }] },
    },
    column({ width: 640, height: 1136 }, [
      part(
        '组件_提示',
        column([
          tapArea('n0', { height: 120, pin: { left: 0, top: 0 } }),
          row({ skin: 'tooltip', minHeight: 120, gap: 14 }, [
            goods(),
            column({ grow: 1, gap: 4 }, [
              text('文本_名字', 'label', '', { ink: 'gold' }),
              text('文本_内容', 'note', '', { wrap: true }),
            ]),
            part('按钮_概率', row({ press: 'button.help' }, []), { shown: 随机('是') }),
          ]),
        ]),
        { pin: { left: 50, top: 300, right: 50 }, pivot: [0.5, 0.5] },
      ),
    ]),
  ),

  // Code moves words that are too long to and fro
  组件_通用_文本_自动滚动: view({ cut: true }, row({ maxWidth: 200 }, [text('title', 'body', '', { whole: true })])),
};
