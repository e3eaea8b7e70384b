import { Field, Root, Type } from 'protobufjs/light.js';
import type { SchemaData } from '../../src/framework/net/Schema';

/** The same definitions, as protobufjs reads them by itself: these messages with all that they hold. */
export function plainTypes(messages: SchemaData['messages'], ...names: string[]): (name: string) => Type {
  const root = new Root();
  const add = (name: string): void => {
    if (root.get(name)) return;
    const type = new Type(name);
    root.add(type);
    for (const [id, field, kind, rule] of messages[name]!) {
      type.add(new Field(field, id, kind, rule));
      if (Object.hasOwn(messages, kind)) add(kind);
    }
  };
  for (const name of names) add(name);
  return (name) => root.lookupType(name);
}
