/*
 * Lays out the league's war screens: the rallies under way, the record of past fights and the
 * settings for joining rallies by itself. Lists name their rows by address, and those rows are
 * exported beside the popups. Small builders make the parts that occur more than once, such as a
 * side of a fight or a row to tick. As for state, there are only page sets, which swap words,
 * skins and pieces when somebody outside turns them.
 */
import {
  button,
  column,
  countdown,
  help,
  icon,
  list,
  loader,
  noTask,
  pages,
  part,
  popup,
  portrait,
  row,
  skin,
  tapArea,
  text,
  use,
  view,
} from '../blocks';
import type { Condition, Piece } from '../blocks';

/**
 * '是' lays a hint and a search button over the list of rallies. The list itself has no condition,
 * so it should be empty whenever this page is on.
 */
const 空 = pages('空', '否', '是');
/**
 * '是' shows the time left, '否' the words that it is not yet on. The settings button stays either
 * way.
 */
const 自动加入 = pages('自动加入', '否', '是');

const 已加入 = pages('已加入', '否', '是');
/**
 * The words and their ink stand for gathering by default; '行军中' replaces both at once.
 */
const 进攻状态 = pages('进攻状态', '集结中', '行军中');
/**
 * '玩家' adds a small portrait at the corner of the target. '世界' needs no condition, since the
 * building shows either way.
 */
const 目标 = pages('目标', '世界', '玩家');
/**
 * A place shows either the plus sign or a portrait, never both. The two have the size PLACE, which
 * is also the height of the list, so changing it there resizes all of them.
 */
const 头像状态 = pages('头像状态', '无', '友方');

/**
 * A row reads as won until '失败' changes its words and ink.
 */
const 战斗结果 = pages('战斗结果', '胜利', '失败');
/**
 * Turns the sign beside a portrait from attack to defend. Both sides of a record use this set, so
 * it has to be turned on each side's own part.
 */
const 头像类型 = pages('头像类型', '攻', '守');

/**
 * Shows one of the two buttons: enable while off, disable while on. It also dims the icon to 0.45
 * while off and swaps the time left for words.
 */
const 开关 = pages('开关', '关闭', '开启');
/**
 * Independent of 开关, so whoever turns that off must see to the line about the rank as well.
 */
const 排名 = pages('排名', '无', '有');
/**
 * Serves the two ways to join and the rows of the list of types. One page changes both the box and
 * the skin of the row around it.
 */
const 勾选 = pages('勾选', '否', '是');

/** Of a member's place in a rally. */
const PLACE = 84;

/** The target as it stands on the map. */
const target = (): Piece<'组件_展台' | '组件_通用_建筑_世界'> =>
  row({ skin: 'cell.empty', width: 112, height: 112 }, [
    part('组件_展台', column([use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', { pivot: [0.5, 0.5] })]), {
      pivot: [0.5, 0.5],
      scale: 0.36,
      pin: {},
    }),
  ]);

/** Who fought, and whether he attacked. */
const side = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    column({ gap: 4, across: 'center' }, [
      row([
        portrait('组件_通用_头像', 84),
        row({ skin: 'pill', pad: 6, pin: { right: -14, bottom: -6 } }, [
          icon('attack', 28, { when: [[头像类型('守'), { icon: 'defend' }]] }),
        ]),
      ]),
      text('文本_名字', 'label', '', { align: 'center', wrap: true, self: 'stretch' }),
      text('文本_简称', 'note', '', { ink: 'inkSoft', align: 'center', keep: true }),
    ]),
    { width: 170 },
  );

/**
 * Has no name, so it cannot be reached by itself: the page of the row that holds it decides the
 * tick.
 */
const box = (): Piece => skin('', 'checkbox.off', { when: [[勾选('是'), { skin: 'checkbox.on' }]] });

/** One of the two ways to join. */
const way = <N extends string>(name: N, words: string, note: string): Piece<N> =>
  part(
    name,
    view(
      { as: { kind: 'button' } },
      row({ skin: 'row.odd', minHeight: 76, gap: 14, when: [[勾选('是'), { skin: 'row.own' }]] }, [
        box(),
        column({ grow: 1, gap: 2 }, [text('', 'label', words), text('', 'note', note, { ink: 'inkSoft', wrap: true })]),
      ]),
    ),
  );

/**
 * The condition sits on the whole row, so the clock icon goes together with the number. The text
 * in braces gives the placeholder time a sample value, 05:12:40.
 */
const timeLeft = <N extends string>(name: N, shown: Condition): Piece<N> =>
  row({ gap: 6, shown }, [icon('time', 24), text(name, 'number', '{time=05:12:40}')]);

/**
 * In a rally's row, the tap area over the coordinates reaches beyond them, as its negative pins
 * say: 12 above and below make a row of 40 into a target of 64. The empty row that grows after it
 * pushes the countdown to the far end. Targets are drawn at a scale of 0.36 to fit their cell of
 * 112.
 */
export default {
  /** What the league gathers for. */
  组件_联盟_战斗入口: popup('联盟战争', { width: 600, height: 1040, tall: true, gap: 12 }, [
    row({ skin: 'row.own', minHeight: 84, gap: 14 }, [
      icon('rally', 52),
      column({ grow: 1, gap: 4 }, [
        text('', 'label', '自动加入集结'),
        timeLeft('文本_倒计时', 自动加入('是')),
        text('', 'note', '尚未开启', { ink: 'inkSoft', shown: 自动加入('否') }),
      ]),
      button('按钮_自动加入', 'small', '设置', { minWidth: 140 }),
    ]),
    column({ grow: 1 }, [
      list('列表_队伍', 'ui://league/组件_联盟_战斗入口_队伍', { grow: 1, gap: 12, scroll: 'vertical' }),
      column({ gap: 18, pin: {}, across: 'center', shown: 空('是') }, [
        icon('rally', 120, { alpha: 0.5 }),
        text('', 'body', '盟友们都在休息。找一头巨兽，叫上大家！', { ink: 'inkSoft', wrap: true, align: 'center', width: 400 }),
        button('按钮_前往搜索', 'primary', '搜索巨兽', { sign: 'search' }),
      ]),
    ]),
    row({ gap: 12 }, [
      button('按钮_战争记录', 'secondary', '战争记录', { sign: 'report', grow: 1 }),
      button('按钮_刷新', 'secondary', '刷新', { sign: 'refresh', grow: 1 }),
    ]),
  ]),

  组件_联盟_战斗入口_队伍: column({ press: 'card', gap: 10 }, [
    row({ gap: 14 }, [
      row([target(), row({ pin: { right: -8, bottom: -8 }, shown: 目标('玩家') }, [portrait('组件_目标头像', 54)])]),
      column({ grow: 1, gap: 4 }, [
        row({ gap: 8 }, [
          text('文本_目标名字', 'heading', '', { grow: 1 }),
          text('', 'note', '集结中', { ink: 'good', when: [[进攻状态('行军中'), { words: '行军中', ink: 'bad' }]] }),
        ]),
        row({ gap: 8 }, [
          row({ gap: 6, minHeight: 40 }, [
            icon('location', 28),
            text('文本_坐标', 'label', 'X:{x=436} Y:{y=371}', { ink: 'link' }),
            tapArea('按钮_坐标', { pin: { left: -8, top: -12, right: -16, bottom: -12 } }),
          ]),
          row({ grow: 1 }, []),
          countdown('文本_时间'),
        ]),
        row({ gap: 6 }, [
          text('文本_名字', 'note', '', { ink: 'inkSoft', grow: 1 }),
          row({ gap: 4, shown: 已加入('是') }, [icon('check', 26), text('', 'note', '已加入', { ink: 'good' })]),
        ]),
      ]),
    ]),
    list('列表_头像', 'ui://league/组件_联盟_战斗入口_成员', { flow: 'row', gap: 16, height: PLACE, scroll: 'horizontal' }),
  ]),

  组件_联盟_战斗入口_成员: row({ width: PLACE, height: PLACE }, [
    row({ skin: 'cell.empty', width: PLACE, height: PLACE, along: 'center', shown: 头像状态('无') }, [icon('plus', 40)]),
    portrait('组件_通用_头像', PLACE, { shown: 头像状态('友方'), pin: 0 }),
  ]),

  /** How fights of its members with others have ended. */
  组件_联盟_战争记录: popup('战争记录', { width: 600, height: 900, tall: true }, [
    column({ grow: 1 }, [
      list('列表_记录', 'ui://league/组件_联盟_战争记录_行', { grow: 1, gap: 10, scroll: 'vertical' }),
      noTask('还没有打过仗。和平也挺好。'),
    ]),
  ]),

  组件_联盟_战争记录_行: row({ skin: 'card.normal', gap: 6 }, [
    side('组件_我方'),
    column({ grow: 1, gap: 6, across: 'center' }, [
      text('', 'heading', '胜利', { ink: 'good', when: [[战斗结果('失败'), { words: '失败', ink: 'bad' }]] }),
      text('文本_时间', 'note', '', { ink: 'inkSoft', align: 'center', wrap: true }),
    ]),
    side('组件_敌方'),
  ]),

  /** Sends idle soldiers to rallies while the player is busy. */
  组件_联盟_自动加入: popup('自动加入集结', { width: 580, height: 960, tall: true, gap: 12 }, [
    row({ skin: 'card.normal', minHeight: 112, gap: 14 }, [
      icon('rally', 64, { when: [[开关('关闭'), { alpha: 0.45 }]] }),
      column({ grow: 1, gap: 6 }, [
        timeLeft('文本_倒计时1', 开关('开启')),
        text('', 'label', '尚未开启', { shown: 开关('关闭') }),
        text('文本_排名', 'note', '下一次你排第{count=2}', { ink: 'inkSoft', shown: 排名('有') }),
      ]),
      button('按钮_开启', 'smallPrimary', '启用', { shown: 开关('关闭'), minWidth: 140 }),
      button('按钮_不开启', 'small', '停用', { shown: 开关('开启'), minWidth: 140 }),
      help(),
    ]),
    text('', 'heading', '派谁去'),
    way('按钮_全兵加入', '所有空闲士兵', '能带多少带多少，最强的先走'),
    way('按钮_单兵加入', '一名士兵', '意思一下，其他人看家'),
    text('', 'heading', '打什么'),
    list('列表_类型', 'ui://league/组件_联盟_自动加入_类型', { grow: 1, gap: 8, scroll: 'vertical' }),
  ]),

  组件_联盟_自动加入_类型: view(
    { as: { kind: 'button' } },
    row({ skin: 'row.odd', minHeight: 68, gap: 14, when: [[勾选('是'), { skin: 'row.own' }]] }, [
      box(),
      text('文本_名字', 'label', '', { grow: 1 }),
      loader('icon', 56, { fit: 'contain' }),
    ]),
  ),
};
