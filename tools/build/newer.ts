import compat from '@mdn/browser-compat-data/forLegacyNode';
import type { Identifier as Feature } from '@mdn/browser-compat-data/types';
import { parseSync, Visitor } from 'rolldown/utils';
import { missing } from '../../boot/missing';
import { OLDEST } from './browsers';

/** Which of the oldest browsers lack it, with the versions that brought it. */
function lacking(feature: Feature | undefined): string {
  const lacks = Object.entries(OLDEST).map(([browser, oldest]) => {
    const ways = [feature?.__compat?.support[browser as keyof typeof OLDEST] ?? []].flat();
    const first = ways.find((way) => !way.flags && !way.prefix && !way.alternative_name)?.version_added || 'never';
    return Number.parseFloat(first.replace('≤', '')) <= Number.parseFloat(oldest) ? '' : `${browser} ${first}`;
  });
  return lacks.filter(Boolean).join(', ');
}

const { builtins, classes, operators, regular_expressions: patterns, statements } = compat.javascript as Record<string, Feature>;

/** Who lacks what has no name. */
const SYNTAX: Readonly<Record<string, string>> = {
  '??=': lacking(operators!.nullish_coalescing_assignment),
  '||=': lacking(operators!.logical_or_assignment),
  '&&=': lacking(operators!.logical_and_assignment),
  '#name': lacking(classes!.private_class_methods),
  'static {': lacking(classes!.static!.initialization_blocks),
  using: lacking(statements!.using),
  '(?<=': lacking(patterns!.lookbehind_assertion),
  '(?i:': lacking(patterns!.modifier),
  '/d': lacking(builtins!.RegExp!.hasIndices),
  '/v': lacking(builtins!.RegExp!.unicodeSets),
  // A fault of Safari: whoever declares the variable forgets it, unless functions use it too
  'field = [variable, (…)]': Number.parseFloat(OLDEST.safari) < 16 ? 'safari 16' : '',
};

/** Used only where a renderer offers it. */
const OFFERED = /^(GPU|WebGL)/;
/** PixiJS has them in parts that the game doesn't use. */
const ASLEEP = ['BigUint64Array', 'TouchEvent', 'cancelVideoFrameCallback'];

/** Who lacks a name, alone and with its holder's. Alone it counts as old if any holder has had it for long. */
const NAMES = new Map<string, string>();
for (const [holder, feature] of Object.entries({ ...compat.api, ...builtins }) as [string, Feature][]) {
  NAMES.set(`globalThis.${holder}`, lacking(feature));
  for (const [key, member] of Object.entries(feature)) {
    if (key === '__compat' || key.endsWith('_event')) continue;
    const name = key.replace('_static', '');
    const lack = OFFERED.test(holder) ? '' : lacking(member as Feature);
    NAMES.set(`${holder === 'Window' ? 'globalThis' : holder}.${name}`, lack);
    NAMES.set(name, lack && (NAMES.get(name) ?? lack));
  }
}

/** Whether a field begins with a variable, its own or an imported one, and has something in parentheses after it. */
function isForgotten(first: string): boolean {
  const [, before = ''] = /^(.*[&(,:=?[{|])\s*\((?!\))/s.exec(first) ?? [];
  const names = before
    .replace(/"[^"]*"|'[^']*'/g, '')
    .match(/(?<![\w$]|(?<!\.\.)\.)(?!(?:this|new|null|true|false|typeof|void)\b)[A-Za-z_$][\w$]*(?![\w$]|\s*:|\{)/g);
  return !/=>|function/.test(first) && !!names?.some((name) => !(name in globalThis));
}

const nameOf = (node: object | null): string => (node && 'name' in node ? String(node.name) : '');

/** Answers what scripts use that the oldest browsers lack, unless one of them brings it or asks whether it is there. */
export function findNewer(scripts: ReadonlyMap<string, string>): string[] {
  const faults = new Set<string>();
  const brought = new Set([...ASLEEP, ...[...missing.values()].flatMap((things) => Object.keys(things))]);
  const uses: { file: string; name: string; lack: string }[] = [];
  for (const [file, code] of scripts) {
    const asked = new Set<string>();
    const called = new Set<object>();
    /** Newer names, with who lacks them. */
    const used = new Map<string, string>();

    const has = (syntax: string, shown = syntax): void => {
      if (SYNTAX[syntax]) faults.add(`${file}: ${shown} (${SYNTAX[syntax]})`);
    };
    const note = (name: string, lack: string | undefined): unknown => lack && used.set(name, lack);
    const use = (node: object): unknown => note(nameOf(node), NAMES.get(`globalThis.${nameOf(node)}`));
    const call = ({ callee }: { callee: object }): void => {
      use(callee);
      called.add(callee);
    };
    const bring = ({ id }: { id: object | null }): unknown => brought.add(nameOf(id));

    new Visitor({
      NewExpression: call,
      CallExpression: (node) => node.optional || call(node),
      MemberExpression(node) {
        const name = nameOf(node.property);
        use(node.object);
        if (called.has(node)) note(name, NAMES.get(`${nameOf(node.object)}.${name}`) ?? NAMES.get(name));
        else asked.add(name);
      },
      UnaryExpression: ({ operator, argument }) => operator === 'typeof' && asked.add(nameOf(argument)),
      BinaryExpression({ operator, left, right }) {
        if (operator === 'in' && 'value' in left) asked.add(String(left.value));
        if (operator === 'instanceof') use(right);
      },
      AssignmentExpression({ operator, left }) {
        has(operator);
        if (left.type === 'MemberExpression') brought.add(nameOf(left.property));
      },
      ClassDeclaration: bring,
      FunctionDeclaration: bring,
      VariableDeclarator: bring,
      VariableDeclaration: ({ kind }) => kind.endsWith('using') && has('using'),
      Property: ({ key, value }) => /Function|Identifier/.test(value.type) && brought.add(nameOf(key)),
      MethodDefinition: ({ key }) => brought.add(nameOf(key)),
      PropertyDefinition({ key, value }) {
        brought.add(nameOf(key));
        const first = value ? code.slice(value.start, value.end) : '';
        if (isForgotten(first)) has('field = [variable, (…)]', `${nameOf(key)} = [variable, (…)]`);
      },
      PrivateIdentifier: () => has('#name'),
      StaticBlock: () => has('static {'),
      Literal(node) {
        const { pattern, flags } = 'regex' in node ? node.regex : { pattern: String(node.value), flags: '' };
        if (/\(\?<[!=]/.test(pattern)) has('(?<=');
        if (/\(\?[ims-]+:/.test(pattern)) has('(?i:');
        for (const flag of flags) has(`/${flag}`);
      },
    }).visit(parseSync(file, code, { sourceType: 'script' }).program);
    for (const [name, lack] of used) if (!asked.has(name)) uses.push({ file, name, lack });
  }
  for (const { file, name, lack } of uses) if (!brought.has(name)) faults.add(`${file}: ${name} (${lack})`);
  return [...faults];
}
