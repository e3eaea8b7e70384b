import { expect, it } from 'vitest';
import { collect } from './collect';

it('names both files that give the same', () => {
  const mail = { read: 1, send: 2 };
  expect(collect({ 'mail.ts': mail, 'chat.ts': { say: 3 } })).toEqual({ read: 1, send: 2, say: 3 });
  expect(() => collect({ 'mail.ts': mail, 'chat.ts': { say: 3, send: 4 } })).toThrow('send stands in both mail.ts and chat.ts');
});
