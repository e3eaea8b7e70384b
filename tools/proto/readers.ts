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
  const isList = rule === 'repeated';
  const scalar = SCALARS[type];
  const part = `c.part(r,${id},${isList ? 'null' : `m.${name}`},d)`;
  const value = type === 'int64' ? 'l(r)' : scalar ? `r.${type}()` : part;
  const tag = (id << 3) | (scalar?.wire ?? Wire.sized);
  return `case ${tag}:m.${name}${isList ? `.push(${value})` : `=${value}`};break;`;
}
