import { badge, column, icon, list, pages, part, portrait, rich, round, row, text } from '../blocks';
import type { Piece } from '../blocks';

const 底部按钮 = pages('底部按钮', '隐藏', '显示');
const 是否空 = pages('是否空', '否', '是');
const c1 = pages('c1', '下拉提示', '加载中', '没有更多');

const 性别 = pages('性别', '男', '女');
const 是否删除 = pages('是否删除', '否', '是');
const COUNTS = ['1', '2', '3', '4', '5', '6', '7', '8', '9'] as const;
const 数量 = pages('数量', '0', ...COUNTS);

const FACES = 78;
/** Place of one of several faces in a square. */
const among = (count: number, index: number) => {
  const columns = Math.ceil(Math.sqrt(count));
  const size = FACES / columns;
  const top = (FACES - Math.ceil(count / columns) * size) / 2;
  return { width: size, height: size, pin: { left: (index % columns) * size, top: top + Math.floor(index / columns) * size } };
};

/** A conversation; `face` shows who takes part. */
const room = (face: Piece, beside?: Piece): Piece =>
  row({ skin: 'card.normal', gap: 14 }, [
    face,
    column({ grow: 1, gap: 4 }, [
      row({ gap: 8 }, [
        row({ grow: 1, gap: 8 }, [text('文本_名字', 'label'), beside]),
        text('文本_时间', 'note', '', { ink: 'inkSoft' }),
      ]),
      rich('文本_内容', 'body', '', { ink: 'inkSoft' }),
    ]),
    part('按钮_关闭', row({ press: 'button.close' }, []), { shown: 是否删除('是') }),
    badge(),
  ]);

export default {
  组件_聊天_频道: column({ height: 760 }, [
    list('list', 'ui://chat/组件_聊天_消息', {
      grow: 1,
      gap: 11,
      pad: [0, 8],
      scroll: { way: 'vertical', header: 'ui://chat/组件_聊天_更早' },
    }),
    text('', 'body', '还没有消息', { ink: 'inkSoft', pin: {}, shown: 是否空('是') }),
    round('按钮_向下', 'down', { pin: { bottom: 12 }, shown: 底部按钮('显示') }),
  ]),

  组件_聊天_更早: row({ height: 56, along: 'center' }, [
    text('', 'note', '下拉查看更早的消息', { ink: 'inkSoft', shown: c1('下拉提示') }),
    text('', 'note', '加载中...', { ink: 'inkSoft', shown: c1('加载中') }),
    text('', 'note', '没有更多消息了', { ink: 'inkSoft', shown: c1('没有更多') }),
  ]),

  组件_聊天_私聊行: room(
    portrait('组件_通用_头像', FACES),
    row([icon('man', 26, { shown: 性别('男') }), icon('woman', 26, { shown: 性别('女') })]),
  ),

  组件_聊天_群聊行: room(
    part(
      '组件_头像',
      column(
        { width: FACES, height: FACES },
        COUNTS.map((_, i) =>
          portrait(`组件_通用_头像${i + 1}`, FACES, {
            pin: {},
            shown: 数量(...COUNTS.slice(i)),
            when: COUNTS.slice(i).map((count) => [数量(count), among(Number(count), i)]),
          }),
        ),
      ),
    ),
  ),
};
