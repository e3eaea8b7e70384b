import {
  button,
  column,
  help,
  icon,
  input,
  list,
  loader,
  pages,
  part,
  popup,
  popupPage,
  priceButton,
  round,
  row,
  skin,
  tapArea,
  text,
  use,
  view,
} from '../blocks';
import type { Condition, Page, Piece, ViewAddress } from '../blocks';

const 按钮类型 = pages('按钮类型', '加入', '申请', '已申请');
const 空 = pages('空', '否', '是');
const 名称检查 = pages('名称检查', '无', '正确', '错误');
const 代号检查 = pages('代号检查', '无', '正确', '错误');
const 可改 = pages('可改', '是', '否');
const 招募设置 = pages('招募设置', '公开招募', '需要申请');
const 免费 = pages('免费', '否', '是');
const 选中状态 = pages('选中状态', '未选中', '已选中');
const 是否选中 = pages('是否选中', 'no', 'yes');
const 状态 = pages('状态', '无', '对', '错');

/** Size of a badge or colour to choose. */
const TILE = 112;

/** A field that another window fills in, with what has come of checking its words. The last two pages of `check` mean good and bad. */
const word = <F extends string, B extends string>(
  label: string,
  field: F,
  button: B,
  check: { readonly each: readonly [Page, Page, Page] },
): Piece<F | B> => {
  const [, right, wrong] = check.each;
  return row({ gap: 12 }, [
    text('', 'label', label, { width: 96 }),
    row({ skin: 'field.normal', grow: 1, height: 62, gap: 8 }, [
      input(field, 'body', '', { grow: 1, touchable: false }),
      icon('check', 30, { shown: right }),
      icon('cross', 30, { shown: wrong }),
      icon('edit', 28, { shown: 可改('是') }),
      tapArea(button, { pin: 0, shown: 可改('是') }),
    ]),
  ]);
};

/** Something to choose in another window. */
const chosen = <B extends string, L extends string>(button: B, picture: L, label: string) =>
  part(
    button,
    column({ press: 'card', gap: 4, across: 'center' }, [
      loader(picture, 84),
      row({ gap: 6 }, [text('', 'label', label), icon('edit', 24, { shown: 可改('是') })]),
    ]),
    { grow: 1 },
  );

/** All that a league can have of a kind. */
const choices = <N extends string>(name: N, item: ViewAddress): Piece<N> =>
  column({ skin: 'panel.board' }, [
    list(name, item, { columns: 4, cell: TILE, gap: 12, lineGap: 12, pad: 6, along: 'center', scroll: false }),
  ]);

const tile = <N extends string>(picture: N, isChosen: Condition) =>
  view(
    { as: { kind: 'button' } },
    row(
      { skin: 'card.normal', width: TILE, height: TILE, pad: 0, along: 'center', when: [[isChosen, { skin: 'card.selected' }]] },
      [loader(picture, 78)],
    ),
  );

export default {
  // ---- Joining ----

  组件_联盟_加入联盟: popupPage([
    row({ gap: 10 }, [
      row({ skin: 'field.normal', grow: 1, height: 62 }, [
        input('组件_搜索框', 'body', '联盟名称或代号', { grow: 1, maxLength: 40 }),
      ]),
      round('按钮_搜索', 'search', { size: 62 }),
    ]),
    column({ grow: 1 }, [
      list('列表_加入联盟', 'ui://league/组件_联盟_加入联盟_联盟', { grow: 1, gap: 8, scroll: 'vertical' }),
      column({ pin: { left: 40, right: 40 }, shown: 空('是') }, [
        text('', 'body', '没有找到联盟，不如自己创建一个', { ink: 'inkSoft', wrap: true, align: 'center' }),
      ]),
    ]),
    row({ gap: 14 }, [
      button('按钮_刷新列表', 'secondary', '刷新', { sign: 'refresh', grow: 1 }),
      button('按钮_随机加入', 'primary', '随机加入', { sign: 'dice', grow: 1 }),
    ]),
  ]),
  组件_联盟_加入联盟_联盟: row({ skin: 'card.normal', minHeight: 112, gap: 12 }, [
    row([loader('装载器_颜色', 76), loader('装载器_徽章', 42, { pin: {} })]),
    column({ grow: 1, gap: 4 }, [
      text('文本_名字', 'label'),
      row({ gap: 6 }, [
        icon('power', 24),
        text('文本_战力', 'note'),
        icon('friends', 24),
        text('文本_成员', 'note', '{num}/{max}'),
      ]),
      text('文本_等级', 'note', '{level}级以上', { ink: 'inkSoft' }),
    ]),
    tapArea('按钮_联盟信息', { pin: { left: 0, top: 0, right: 140, bottom: 0 } }),
    button('按钮_加入', 'smallPrimary', '加入', { shown: 按钮类型('加入') }),
    part(
      '按钮_申请',
      row({ press: 'button.small', height: 56, minWidth: 126, along: 'center' }, [
        text('', 'small', '申请', { when: [[按钮类型('已申请'), { words: '申请中' }]] }),
      ]),
      { shown: 按钮类型('申请', '已申请'), when: [[按钮类型('已申请'), { alpha: 0.6 }]] },
    ),
  ]),

  // ---- Founding ----

  /** By what others know a league, and whom it takes in. */
  组件_联盟_表单: column({ gap: 12 }, [
    word('名称', '输入框_联盟名称', '按钮_名称输入框', 名称检查),
    word('代号', '输入框_联盟代号', '按钮_代号输入框', 代号检查),

    row({ gap: 12 }, [chosen('按钮_选择徽章', '装载器_徽章', '徽章'), chosen('按钮_选择颜色', '装载器_颜色', '颜色')]),
    row({ skin: 'row.odd', minHeight: 76, gap: 12 }, [
      text('', 'label', '等级要求', { grow: 1 }),
      round('按钮_等级减少', 'minus', { size: 56 }),
      text('文本_等级限制', 'label', '', { width: 92, align: 'center' }),
      round('按钮_等级增大', 'plus', { size: 56 }),
    ]),
    row({ skin: 'row.odd', minHeight: 76, gap: 12 }, [
      column({ grow: 1 }, [
        text('', 'label', '公开招募', { when: [[招募设置('需要申请'), { words: '需要申请' }]] }),
        text('', 'note', '所有人都能直接加入', {
          ink: 'inkSoft',
          wrap: true,
          when: [[招募设置('需要申请'), { words: '由你们决定谁能加入' }]],
        }),
      ]),
      part(
        '按钮_开关',
        view(
          { as: { kind: 'button' } },
          row([skin('', 'switch.on', { when: [[招募设置('需要申请'), { skin: 'switch.off' }]] })]),
        ),
      ),
      help(),
    ]),
  ]),

  组件_联盟_创建联盟: popupPage([
    use('组件_联盟_表单', 'ui://league/组件_联盟_表单'),
    column({ grow: 1 }, []),
    part(
      '按钮_创建',
      row({ press: 'button.primary', height: 82, gap: 10, along: 'center' }, [
        text('', 'button', '创建联盟'),
        text('', 'button', '（免费）', { shown: 免费('是') }),
        row({ gap: 4, shown: 免费('否') }, [
          use('组件_通用_资源', 'ui://common/组件_通用_资源', { width: 34, height: 34 }),
          text('文本_创建消耗', 'button'),
        ]),
      ]),
    ),
  ]),

  组件_联盟_修改信息: popup('联盟信息', { width: 600, gap: 12 }, [
    use('组件_联盟_表单', 'ui://league/组件_联盟_表单'),
    row({ gap: 14 }, [
      priceButton('按钮_修改名称', 'secondary', '改名', { grow: 1 }),
      button('按钮_修改', 'primary', '保存', { grow: 1 }),
    ]),
  ]),

  组件_联盟_联盟改名: popup('联盟名字', { gap: 14 }, [
    text('文本_规则', 'body', '', { ink: 'inkSoft', wrap: true, align: 'center' }),
    row({ skin: 'field.normal', height: 68, gap: 8 }, [
      input('输入框_联盟名称', 'label', '', { grow: 1, maxLength: 32 }),
      text('文本_剩余字符', 'note', '{count}', { ink: 'inkSoft' }),
      part(
        '按钮_对错',
        row({ width: 34, height: 34 }, [icon('check', 34, { shown: 状态('对') }), icon('cross', 34, { shown: 状态('错') })]),
      ),
    ]),
    text('文本_错误提示', 'body', '', { ink: 'bad', align: 'center', height: 28 }),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { minWidth: 240 })]),
  ]),

  // ---- Badge and colour ----

  组件_联盟_徽章选择: popup('选择徽章', { width: 600 }, [
    choices('列表_徽章', 'ui://league/组件_联盟_徽章'),
    row({ gap: 14 }, [
      button('按钮_随机选择', 'secondary', '随机', { sign: 'dice', grow: 1 }),
      button('按钮_确定', 'primary', '确定', { grow: 1 }),
    ]),
  ]),
  组件_联盟_徽章: tile('装载器_徽章', 选中状态('已选中')),

  组件_联盟_颜色选择: popup('选择颜色', { width: 600 }, [
    choices('list', 'ui://league/组件_联盟_颜色'),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { minWidth: 240 })]),
  ]),
  组件_联盟_颜色: tile('icon', 是否选中('yes')),
};
