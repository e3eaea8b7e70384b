import {
  button,
  column,
  countdown,
  goods,
  icon,
  list,
  mapCard,
  pages,
  part,
  popup,
  portrait,
  progress,
  rewards,
  round,
  row,
  text,
  use,
} from '../blocks';
import type { ChildOptions, Condition, Piece, Pieces } from '../blocks';

const 内容 = pages('内容', '无', '有');
const 采集状态 = pages('采集状态', '空闲', '盟友', '己方', '敌方');
const 建造 = pages('建造', 'no', 'yes');
const 操作 = pages('操作', '空', '放弃', '攻击');
const 有联盟 = pages('有联盟', 'no', 'yes');
const 状态 = pages('状态', '自己', '其他');
const ing = pages('ing', 'no', 'yes');
const 类型 = pages('类型', '英雄', '士兵');

const HALF = { grow: 1 } as const;

/** What stands there, beside its picture. */
const thing = (facts: Pieces): Piece => row({ gap: 14 }, [portrait('组件_头像', 92), column({ grow: 1, gap: 4 }, facts)]);

/** Those that all cards of fields have. */
const common = row({ gap: 8, along: 'end' }, [
  round('按钮_通用_问号', 'help', { size: 52 }),
  round('按钮_收藏', 'favourite', { size: 52 }),
  round('按钮_分享', 'share', { size: 52 }),
]);

const produce = row({ gap: 6 }, [
  use('组件_资源', 'ui://common/组件_通用_资源', { width: 34, height: 34 }),
  text('文本_产量', 'label'),
  text('', 'note', '每小时', { ink: 'inkSoft' }),
]);

const place = row({ gap: 10 }, [
  text('文本_坐标X', 'note', '', { ink: 'inkSoft' }),
  text('文本_坐标Y', 'note', '', { ink: 'inkSoft' }),
]);

/** Whoever gathers or has built there. */
const player = (options?: ChildOptions): Piece =>
  part(
    '组件_玩家',
    row({ skin: 'row.odd', gap: 10 }, [
      portrait('组件_通用_头像', 60),
      column({ grow: 1 }, [
        text('文本_名字', 'label'),
        text('文本_联盟', 'note'),
        text('文本_地区', 'note', '', { ink: 'inkSoft' }),
      ]),
    ]),
    options,
  );

/** What the player's army has gathered. */
const load = (options?: ChildOptions): Piece =>
  part(
    '组件_进度',
    column({ gap: 6 }, [
      row({ along: 'between' }, [
        text('', 'note', '已采集', { ink: 'inkSoft' }),
        row({ gap: 6 }, [icon('time', 24), text('文本_时间', 'number', '{time=00:00:00}')]),
      ]),
      row([
        progress('组件_进度条', 'leaf', { max: 1, grow: 1 }),
        text('文本_进度', 'number', '{num}/{max}', { pin: {}, on: 'bar.track' }),
      ]),
    ]),
    options,
  );

const yields = (options?: ChildOptions): Piece =>
  part('组件_获得', column({ gap: 6 }, [text('', 'note', '可以采集', { ink: 'inkSoft' }), rewards('list', 66)]), options);

const steps = (shown: Condition, content: Pieces): Piece => row({ gap: 10, shown }, content);

const works = (facts: Pieces): Piece => thing([text('文本_名字', 'label', '{player}的{name}', { wrap: true }), ...facts]);

export default {
  组件_世界_资源田信息: mapCard([
    column({ gap: 10, shown: 内容('有') }, [
      thing([text('文本_名字', 'heading'), produce, place]),
      player({ shown: 采集状态('盟友', '己方', '敌方') }),
      load({ shown: 采集状态('己方') }),
      yields({ shown: 采集状态('空闲') }),
    ]),
    common,
    column({ shown: 内容('有') }, [
      column({ shown: 采集状态('空闲') }, [
        button('按钮_采集', 'primary', '采集', { sign: 'gather', shown: 建造('no') }),
        steps(建造('yes'), [
          button('按钮_建造', 'small', '建造', { sign: 'build', ...HALF }),
          button('按钮_采集2', 'smallPrimary', '采集', { sign: 'gather', ...HALF }),
        ]),
      ]),
      steps(采集状态('己方'), [
        button('按钮_出征详情', 'small', '部队', HALF),
        button('按钮_撤回', 'smallPrimary', '撤回', { sign: 'recall', ...HALF }),
      ]),
      steps(采集状态('敌方'), [
        button('按钮_侦查', 'small', '侦查', { sign: 'scout', ...HALF }),
        button('按钮_攻击', 'smallPrimary', '攻击', { sign: 'attack', ...HALF }),
      ]),
    ]),
  ]),

  /** Works that aren't finished, or those of strangers. */
  组件_世界_资源田建造信息: mapCard([
    works([text('文本_联盟', 'note', '', { ink: 'inkSoft' }), text('文本_坐标', 'note', 'X:{x} Y:{y}', { ink: 'inkSoft' })]),
    row({ along: 'between' }, [
      row({ gap: 6 }, [icon('defend', 28), text('文本_耐久', 'number')]),
      row({ gap: 6, shown: 建造('yes') }, [icon('build', 28), text('文本_时间', 'number', '00:00:00')]),
    ]),
    common,
    button('按钮_放弃', 'danger', '放弃建造', { shown: 操作('放弃') }),
    column({ gap: 10, shown: 操作('攻击') }, [
      button('按钮_侦查', 'secondary', '侦查', { sign: 'scout' }),
      button('按钮_攻击2', 'primary', '攻击', { sign: 'attack', shown: 有联盟('no') }),
      steps(有联盟('yes'), [
        button('按钮_集结', 'small', '集结', { sign: 'rally', ...HALF }),
        button('按钮_攻击', 'smallPrimary', '攻击', { sign: 'attack', ...HALF }),
      ]),
    ]),
  ]),

  /** Finished works that the player can use. */
  组件_世界_资源田建造信息1: mapCard([
    column({ gap: 10, shown: 内容('有') }, [
      works([produce, place]),
      part(
        '组件_建造',
        row({ along: 'between' }, [row({ gap: 6 }, [icon('defend', 28), text('文本_耐久', 'number')]), countdown('文本_时间')]),
      ),
      player(),
      load(),
      yields(),
    ]),
    common,
    part(
      '组件_按钮',
      column({ gap: 10 }, [
        row({ gap: 10 }, [
          button('按钮_详情', 'small', '驻军', HALF),
          button('按钮_采集', 'smallPrimary', '采集', { sign: 'gather', ...HALF, shown: ing('no') }),
          button('按钮_撤回', 'smallPrimary', '撤回', { sign: 'recall', ...HALF, shown: ing('yes') }),
        ]),
        // At the other end of the buttons above
        round('按钮_摧毁', 'remove', { size: 52, pin: { left: 0, top: -62 }, shown: 状态('自己') }),
      ]),
    ),
  ]),

  组件_世界_资源田信息_士兵: popup('采集部队', {}, [
    list('list', 'ui://world/组件_世界_资源田信息_士兵_单元', { columns: 4, gap: 12, height: 360, scroll: 'vertical' }),
  ]),
  组件_世界_资源田信息_士兵_单元: column({ width: 112, height: 112 }, [
    use('组件_通用_英雄', 'ui://common/组件_通用_英雄', { width: 112, height: 112, shown: 类型('英雄') }),
    goods('组件_通用_物品', 112, { shown: 类型('士兵') }),
  ]),
};
