import type { CDPSession } from 'playwright-core';

interface Snapshot {
  readonly snapshot: {
    readonly meta: { readonly node_fields: readonly string[]; readonly node_types: readonly [readonly string[], ...unknown[]] };
  };
  /** The fields of all nodes, one after the other. */
  readonly nodes: readonly number[];
}

/** What a program makes. The browser adds compiled code, measured texts and spare room in lists at its own will. */
const DATA: ReadonlySet<string> = new Set([
  'object',
  'closure',
  'string',
  'concatenated string',
  'sliced string',
  'number',
  'bigint',
  'symbol',
  'regexp',
]);

/** Bytes of all that a page's scripts hold. */
export async function weighHeap(protocol: CDPSession): Promise<number> {
  const chunks: string[] = [];
  const add = ({ chunk }: { chunk: string }): void => void chunks.push(chunk);
  protocol.on('HeapProfiler.addHeapSnapshotChunk', add);
  await protocol.send('HeapProfiler.takeHeapSnapshot', { reportProgress: false });
  protocol.off('HeapProfiler.addHeapSnapshotChunk', add);
  const { snapshot, nodes } = JSON.parse(chunks.join('')) as Snapshot;
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const [type, size] = [fields.indexOf('type'), fields.indexOf('self_size')];
  let weight = 0;
  for (let at = 0; at < nodes.length; at += fields.length)
    if (DATA.has(types[0][nodes[at + type]!]!)) weight += nodes[at + size]!;
  return weight;
}
