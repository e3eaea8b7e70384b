import { SCALARS, Wire } from '../../src/framework/net/scalars';
import type { FieldData, SchemaData } from '../../src/framework/net/Schema';

/** The source of readers for these messages and all that they hold, by name. They are as `FastReader` describes. */
export function writeReaders(messages: SchemaData['messages'], names: readonly string[]): string {
  const known = new Set(names);
  // It grows while it is gone through
  for (const name of known) for (const [, , type] of messages[name]!) if (Object.hasOwn(messages, type)) known.add(type);
  return `{${[...known].map((name) => `${name}:${writeReader(messages[name]!)}`).join(',\n')}}`;
}

const writeReader = (fields: readonly FieldData[]): string =>
  `(r,m,c,d,l)=>{while(r.pos<r.len){const t=r.tag();switch(t){${fields.map(writeField).join('')}default:c.take(r,m,t,d)}}}`;

function writeField([id, name, type, rule]: FieldData): string {
  // Lists are rare and short
  if (rule === 'repeated') return '';
  const read = type === 'int64' ? 'l(r)' : type in SCALARS ? `r.${type}()` : `c.part(r,${id},m.${name},d)`;
  return `case ${(id << 3) | (SCALARS[type]?.wire ?? Wire.sized)}:m.${name}=${read};break;`;
}
