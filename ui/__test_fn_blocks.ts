// A sheet of blocks for the gallery. The client ignores packages of such names.
import {
  button,
  checkbox,
  choice,
  chooser,
  column,
  countdown,
  dock,
  factRow,
  fold,
  footer,
  goods,
  grid,
  icon,
  link,
  mapCard,
  notice,
  pages,
  part,
  pill,
  playerRow,
  POINTER,
  popup,
  popupPage,
  portrait,
  priceButton,
  progress,
  rankRow,
  reveal,
  rewards,
  round,
  row,
  shopCard,
  sign,
  slider,
  slot,
  speech,
  stage,
  stars,
  sticker,
  switchRow,
  tabBoard,
  taskRow,
  text,
  toggle,
  treeStep,
  use,
  view,
  wayRow,
} from './blocks';

/**
 * Both tree steps in 成长 are built from these pages. Step "a" names no starting page, while "b" is
 * wrapped in a view that starts at 未解锁, so the sheet shows two states of one block side by side.
 * The link between them takes 已解锁 as its condition.
 */
const 研究 = pages('状态', '已解锁', '未解锁');
/**
 * The three slots in 能力 share these pages: the first names no start, the others start at 空 and 锁.
 * A page added here shows on the sheet only if another slot starts at it.
 */
const 位置 = pages('位置', '有', '空', '锁');
/**
 * Goes to the fold together with the name of the button that belongs to it.
 */
const 展开 = pages('展开', '是', '否');

/**
 * Each key becomes an item of the package "__test_fn_blocks", named after the file, and 全部 puts
 * nine of them together by their addresses. Those addresses are plain strings, so a renamed key
 * has to be changed there, too. 城市面板 and 弹框分页 aren't part of 全部. Sizes are chosen to fit the
 * boards: six goods of 92 with five gaps of 10 take 602 of the 640 in 物品. In 说话 the bubble adds
 * POINTER to its first padding, which keeps the words clear of the pointer.
 */
export default {
  按钮: column({ skin: 'panel.board', width: 620, gap: 16 }, [
    row({ gap: 12 }, [
      button('primary', 'primary', '确定'),
      button('secondary', 'secondary', '取消'),
      button('claim', 'claim', '领取'),
    ]),
    row({ gap: 12 }, [
      button('danger', 'danger', '取消'),
      priceButton('price', 'primary', undefined, { resource: 'diamond' }),
      priceButton('price2', 'secondary', '前往'),
    ]),
    row({ gap: 12 }, [
      button('small', 'small', '前往'),
      button('smallClaim', 'smallClaim', '领取'),
      priceButton('smallPrice', 'smallPrimary'),
      sign('sign', 'edit'),
    ]),
    row({ gap: 12 }, [
      round('round', 'left'),
      round('round2', 'settings'),
      toggle('toggle', '前往'),
      toggle('toggle2', '领取'),
      button('menu', 'menu', '前往'),
    ]),
    row({ gap: 12 }, [checkbox('check', '不再提示'), countdown(), pill('pill', 'diamond')]),
    row({ gap: 12 }, [
      progress('progress', 'leaf', { width: 240, value: 60, title: 'percent' }),
      slider('slider', { width: 240, value: 40 }),
    ]),
  ]),
  行: column({ skin: 'panel.board', width: 640, gap: 8 }, [
    part('排名', rankRow()),
    part('玩家', playerRow([button('按钮_管理', 'small', '前往')])),
    wayRow([button('按钮_前往', 'small', '前往')]),
    factRow('提示', '文本_区域', [sign('按钮_修改', 'edit')]),
    switchRow('按钮_音乐', 'music', '提示', '不再提示'),
    notice('文本_公告', 'horn', [button('按钮_群发', 'small', '前往')]),
  ]),
  卡片: column({ width: 640, gap: 12 }, [
    grid({ columns: 3, gap: 10 }, [choice('a', 'settings', '提示'), choice('b', 'help', '确定'), choice('c', 'friends', '取消')]),
    stage('backdrops/hall', 230, [
      column({ skin: 'panel.dark', width: 300, gap: 6, self: 'center' }, [text('', 'label', '章节奖励'), countdown()]),
    ]),
    part('卡', mapCard([text('', 'heading', '提示'), button('d', 'primary', '前往')]), { width: 330, height: 178 }),
    footer([button('e', 'secondary', '取消'), button('f', 'primary', '确定')]),
  ]),
  物品: column({ skin: 'panel.board', width: 640, gap: 16 }, [
    row(
      { gap: 10 },
      ['1', '2', '3', '4', '5', '6'].map((name) => goods(name, 92)),
    ),
    rewards('奖励', 74),
    chooser(),
  ]),
  任务: part('行', taskRow(pages('任务状态', '未完成', '已完成', '已领取'), { progress: '文本_任务进度' })),
  成长: row({ skin: 'panel.board', width: 640, gap: 8 }, [
    row({ grow: 1 }, [
      part('a', treeStep(研究)),
      link(研究('已解锁')),
      part('b', view({ start: [研究('未解锁')] }, treeStep(研究))),
    ]),
    part('c', shopCard([icon('diamond', 90), text('', 'heading', '300')], button('购买', 'smallPrimary', '确定')), {
      width: 190,
    }),
  ]),
  能力: column({ width: 640 }, [
    tabBoard([
      row({ gap: 12 }, [
        part('1', slot(位置, 80)),
        part('2', view({ start: [位置('空')] }, slot(位置, 80))),
        part('3', view({ start: [位置('锁')] }, slot(位置, 80))),
        row({ skin: 'card.normal', width: 110, height: 80, along: 'center' }, [icon('gift', 50), sticker('', 'x2')]),
      ]),
      fold('按钮_展开', 展开, '提示'),
    ]),
  ]),
  城市面板: dock([
    row({ gap: 12 }, [choice('g', 'barracks', '提示', { width: 180 }), choice('h', 'archers', '提示', { width: 180 })]),
    button('i', 'primary', '领取'),
  ]),
  弹框分页: popupPage([text('', 'body', '提示')]),
  人物弹窗: reveal('人物', popup('提示', {}, [button('j', 'primary', '确定')])),
  说话: row({ skin: 'panel.board', width: 540 }, [
    portrait('脸', 78),
    row({ pad: [24 + POINTER, 16, 24, 17], on: 'bubble' }, [speech('气泡'), text('话', 'body')]),
    row({ grow: 1, along: 'center' }, [stars(30)]),
  ]),

  /** The sheet that the guide shows: `npm run gallery guide` takes its picture. */
  全部: row({ gap: 20, across: 'start' }, [
    column({ gap: 20 }, [use('按钮', 'ui://__test_fn_blocks/按钮'), use('行', 'ui://__test_fn_blocks/行')]),
    column({ gap: 20 }, [
      use('卡片', 'ui://__test_fn_blocks/卡片'),
      use('成长', 'ui://__test_fn_blocks/成长'),
      use('能力', 'ui://__test_fn_blocks/能力'),
    ]),
    column({ gap: 20 }, [
      use('人物弹窗', 'ui://__test_fn_blocks/人物弹窗'),
      use('说话', 'ui://__test_fn_blocks/说话'),
      use('物品', 'ui://__test_fn_blocks/物品'),
      use('任务', 'ui://__test_fn_blocks/任务'),
    ]),
  ]),
};
