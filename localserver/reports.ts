import type { Routes } from './web';

type Fields = Record<string, string>;

/** A client that fails in every frame mustn't fill the memory. */
const MOST = 1000;

/** Takes what clients report, the steps of their start and their errors, and shows it at "/reports". */
export function reports(): Routes['http'] {
  const steps: Fields[] = [];
  const errors: Fields[] = [];
  const keep = (list: Fields[], fields: URLSearchParams): string => {
    list.push(Object.fromEntries(fields));
    if (list.length > MOST) list.shift();
    return '';
  };
  return {
    '/bridge/track/add': ({ query }) => keep(steps, query),
    '/plover_log/servlet/ClientLogServlet': ({ body }) => keep(errors, new URLSearchParams(body.toString())),
    '/reports': () => ({ steps, errors }),
  };
}
