import { pick } from '../world/random';

/** Of made-up players. */
export type Gender = 1 | 2;

/** A part of a name, and how it reads in Chinese. */
type Part = readonly [en: string, zh: string];

const parts = (text: string): Part[] => text.split(' ').map((part) => part.split('/') as [string, string]);

/** Servers with odd numbers call their people otherwise than those with even ones, against which they fight. */
const BEGINNINGS = [
  parts(
    'Bel/贝尔 Bry/布莱 Cas/卡斯 Ced/塞德 Dav/达夫 Dren/德伦 Ev/伊夫 Fal/法尔 Gor/戈尔 Hal/哈尔 Il/伊尔 Jan/扬 Kel/凯尔 ' +
      'Lor/洛尔 Mel/梅尔 Nel/内尔 Ol/奥勒 Pol/波尔 Rad/拉德 Sor/索尔 Thal/萨尔 Tol/托尔 Val/瓦尔 Wyl/怀尔 Zor/佐尔',
  ),
  parts(
    'Al/阿尔 Bran/布兰 Cor/科尔 Dal/达尔 El/埃尔 Fen/芬 Gal/加尔 Hel/赫尔 Is/伊斯 Jor/约尔 Kes/凯斯 Lin/利恩 Mar/马尔 ' +
      'Nor/诺尔 Or/奥尔 Per/佩尔 Quil/奎尔 Ros/罗斯 Sel/塞尔 Tam/塔姆 Ul/乌尔 Ves/维斯 Wil/威尔 Yor/尤尔 Zel/泽尔',
  ),
] as const;
const ENDINGS: Readonly<Record<Gender, readonly Part[]>> = {
  1: parts('an/安 bert/伯特 dor/多 ko/科 mund/蒙德 o/奥 ric/里克 win/温'),
  2: parts('a/娅 elle/艾勒 eth/艾丝 ia/莉亚 ine/琳 ra/拉 wen/雯 wyn/薇恩'),
};
const MOODS = parts(
  'Brave/勇敢 Crooked/歪歪 Golden/金色 Grumpy/暴躁 Hungry/贪吃 Jolly/开心 Lucky/幸运 Merry/欢乐 Muddy/泥巴 ' +
    'Quiet/安静 Rusty/生锈 Salty/咸味 Sleepy/瞌睡 Tiny/迷你 Velvet/丝绒 Windy/追风 Wobbly/摇摆 Wooden/木头',
);
const THINGS = [
  parts(
    'Acorn/橡果 Barrel/木桶 Beetle/甲虫 Broom/扫帚 Button/纽扣 Candle/蜡烛 Drummer/鼓手 Mitten/手套 Mole/鼹鼠 ' +
      'Muffin/松饼 Noodle/面条 Piper/笛手 Pumpkin/南瓜 Rabbit/兔子 Radish/水萝卜 Spoon/勺子 Teapot/茶壶 Walnut/核桃',
  ),
  parts(
    'Anchor/船锚 Badger/小獾 Baker/面包师 Bear/大熊 Boots/靴子 Crow/乌鸦 Fox/狐狸 Goose/大鹅 Heron/白鹭 ' +
      'Kettle/水壶 Ladder/梯子 Lantern/灯笼 Miller/磨坊主 Otter/水獭 Owl/猫头鹰 Pickle/酸黄瓜 Thistle/蓟花 Turnip/萝卜',
  ),
] as const;

/** First names that players have, too, and may want here: made-up people put a word before them. */
const USUAL: readonly string[] = (
  'Ala Alan Albert Aleth Alia Aline Alric Alwin Alwyn Bela Belia Belo Brana Branko Branwen Bryan Cedric Cora Corine ' +
  'Corwin Dalia Davine Ela Elan Elbert Eldor Elia Eline Elric Elwin Elwyn Eva Evan Evo Gala Goran Hala Ila Ilan Ilia ' +
  'Ilko Isa Isra Jana Janelle Jania Janine Janko Jano Kelwin Lina Lino Lora Lorelle Loria Lorine Mara Maria Marine ' +
  'Marko Marwen Marwin Mela Melia Meline Nela Nelia Nora Norbert Norine Ola Olia Olwen Ora Oran Orelle Pera Peria Pero ' +
  'Pola Rada Radan Radko Rado Rosa Roselle Rosine Sela Selia Seline Selwyn Sora Tamia Tamra Thalia Ula Ulric Vala ' +
  'Wilbert Yoro Zora Zoran Zorine'
).split(' ');

function distinct(name: Part): Part {
  const i = USUAL.indexOf(name[0]);
  if (i < 0) return name;
  const [en, zh] = MOODS[i % MOODS.length]!;
  return [en + name[0], zh + name[1]];
}

const joined = (first: readonly Part[], second: readonly Part[]): Part[] =>
  first.flatMap((beginning) => second.map((ending): Part => [beginning[0] + ending[0], beginning[1] + ending[1]]));

const callingsOf = (i: 0 | 1) => ({
  1: joined(BEGINNINGS[i], ENDINGS[1]).map(distinct),
  2: joined(BEGINNINGS[i], ENDINGS[2]).map(distinct),
  nicknames: joined(MOODS, THINGS[i]),
});
const [EVEN, ODD] = [callingsOf(0), callingsOf(1)];

/** All names that made-up people can have, in both languages. */
export const CALLINGS: readonly Part[] = [EVEN, ODD].flatMap((each) => [...each[1], ...each[2], ...each.nicknames]);

const english = (names: readonly Part[]): string[] => names.map(([name]) => name);

const FACES: Readonly<Record<Gender, readonly string[]>> = {
  1: ['01', '03', '05', '08', '10', '12', '14', '16'],
  2: ['02', '04', '06', '07', '09', '11', '13', '15'],
};

export const faceOf = (gender: Gender, random: () => number): string => `heads/avatar${pick(FACES[gender], random)}.png`;

/** Gives each a name of his own. Some people call themselves after what they see around them. */
export function namer(serverId: number, random: () => number): (gender: Gender) => string {
  const callings = serverId % 2 ? ODD : EVEN;
  const names = { 1: english(callings[1]), 2: english(callings[2]) };
  const nicknames = english(callings.nicknames);
  let given = 0;
  const draw = (from: string[]): string | undefined => from.splice(Math.floor(random() * from.length), 1)[0];
  return (gender) => {
    given++;
    return draw(random() < 0.5 ? names[gender] : nicknames) ?? draw(nicknames) ?? `Settler ${given}`;
  };
}
