import { button, checkbox, column, icon, pages, part, passage, pill, popup, priceButton, rich, row, text, use } from '../blocks';
import type { ChildOptions, Piece, Pieces } from '../blocks';

const 弹窗类型 = pages('弹窗类型', '单按钮', '双按钮', '反双按钮');
const 文本类型 = pages('文本类型', '文本', '富文本');
const 不再提示 = pages('不再提示', 'no', 'yes');
const 勾选 = pages('勾选', 'no', 'yes');
const 状态描述 = pages('状态描述', 'no', 'yes');

const 弹窗按钮类型 = pages('弹窗按钮类型', '双按钮', '单按钮', '左图', '右图', '双图', '单按钮图');
const 弹窗内容类型 = pages('弹窗内容类型', '无图', '有图');

const 图片按钮 = pages('图片按钮', '否', '是');
const 消耗钻石 = pages('消耗钻石', '否', '是');

const 双按钮 = pages('双按钮', 'no', 'yes');

/** Two buttons fill the box, one stands in its middle. */
const WIDTH = 226;

const question = (content: Pieces): Piece => popup('提示', { gap: 28 }, content);

const steps = (buttons: Pieces): Piece => row({ gap: 16, along: 'center' }, buttons);

/** Code knows its words by a name of their own. */
const labelled = (name: string, look: 'primary' | 'secondary', words: string, options: ChildOptions): Piece =>
  part(name, row({ press: `button.${look}`, height: 74, along: 'center' }, [text('文本_按钮标签', 'button', words)]), {
    width: WIDTH,
    ...options,
  });

export default {
  组件_通用提示弹窗: question([
    passage([
      text('文本_提示内容', 'label', '', { wrap: true, shown: 文本类型('文本') }),
      rich('文本_提示内容2', 'label', '', { wrap: true, shown: 文本类型('富文本') }),
    ]),
    text('文本_状态描述', 'body', '', { ink: 'inkSoft', wrap: true, shown: 状态描述('yes') }),
    checkbox('按钮_勾选', '不再提示', { shown: 不再提示('yes'), when: [[勾选('yes'), { pages: { 勾选: '勾选' } }]] }),
    // Code may have the two change places
    row({ height: 74 }, [
      button('按钮_取消', 'secondary', '取消', {
        width: WIDTH,
        pin: { left: 0 },
        shown: 弹窗类型('双按钮', '反双按钮'),
        when: [[弹窗类型('反双按钮'), { pin: { right: 0 } }]],
      }),
      button('按钮_确定', 'primary', '确定', {
        width: WIDTH,
        pin: { right: 0 },
        when: [
          [弹窗类型('单按钮'), { pin: {} }],
          [弹窗类型('反双按钮'), { pin: { left: 0 } }],
        ],
      }),
    ]),
  ]),

  组件_通用提示弹窗_2富文本: question([
    rich('文本_提示内容1', 'label', '', { wrap: true }),
    rich('文本_提示内容2', 'body', '', { wrap: true }),
    steps([
      button('按钮_取消', 'secondary', '取消', { width: WIDTH, shown: 双按钮('yes') }),
      button('按钮_确定', 'primary', '确定', { width: WIDTH }),
    ]),
  ]),

  // With a cost on one of the buttons, or on both
  组件_通用提示弹窗2: question([
    row({ gap: 20 }, [
      icon('diamond', 84, { shown: 弹窗内容类型('有图') }),
      text('文本_提示内容', 'label', '', { wrap: true, grow: 1 }),
    ]),
    steps([
      labelled('按钮_左', 'secondary', '取消', { shown: 弹窗按钮类型('双按钮', '右图') }),
      priceButton('按钮_左图', 'primary', '', { width: WIDTH, shown: 弹窗按钮类型('左图', '双图', '单按钮图') }),
      labelled('按钮_右', 'primary', '确定', { shown: 弹窗按钮类型('双按钮', '单按钮', '左图') }),
      priceButton('按钮_右图', 'primary', '', { width: WIDTH, shown: 弹窗按钮类型('右图', '双图') }),
    ]),
  ]),

  组件_通用提示弹窗3: question([
    pill('文本_剩余钻石', 'diamond', { self: 'end', shown: 消耗钻石('是') }),
    passage([text('文本_提示内容', 'label', '', { wrap: true })]),
    checkbox('按钮_通用_勾选', '不再提示'),
    steps([
      button('按钮_确定', 'primary', '确定', { width: WIDTH, shown: 图片按钮('否') }),
      priceButton('资源按钮', 'primary', '购买', { minWidth: WIDTH, shown: 图片按钮('是') }),
    ]),
  ]),

  // Neither a tap beside it nor a button but this one closes it
  组件_通用提示弹窗4_不可穿透: question([
    passage([text('tip', 'label', '', { wrap: true })]),
    steps([button('按钮_确定', 'primary', '确定', { width: WIDTH })]),
  ]),

  组件_购买钻石: question([
    row({ gap: 20 }, [
      use('组件_钻石奖励', 'ui://common/组件_通用_物品'),
      column({ grow: 1, gap: 6 }, [
        text('文本_描述', 'label', '', { wrap: true }),
        row({ gap: 6 }, [icon('diamond', 34), text('文本_数量', 'heading', '{num}')]),
      ]),
    ]),
    steps([button('按钮_确定', 'primary', '确定', { width: WIDTH })]),
  ]),

  // As large as the screen: hosts lay a button of their own over the one to agree with, by its place
  组件_通用授权提示: column({ width: 640, height: 1136, along: 'center', across: 'center' }, [
    question([
      text('文本_提示', 'label', '', { wrap: true }),
      steps([
        button('按钮_取消', 'secondary', '取消', { width: WIDTH }),
        button('按钮_确定', 'primary', '确定', { width: WIDTH }),
      ]),
    ]),
  ]),

  组件_皮肤修改: question([
    text('', 'label', '新外观占地更大，城市会搬到附近的空地。要换上吗？', { wrap: true }),
    steps([button('按钮_取消', 'secondary', '取消', { width: WIDTH }), button('按钮_确定', 'primary', '换上', { width: WIDTH })]),
  ]),
};
