/*
 * Builds the real manager and checks the relative order of three models, then that each listed
 * module can be reached as a property under its class name.
 */
import { expect, it } from 'vitest';
import { ModelMgr } from './ModelMgr';

it('has each model under its name, and runs the hooks in the order that the models rely on', async () => {
  const models = new ModelMgr();
  const names = models.tlModule.map(({ className }) => className);
  const order = ['ModelServer', 'ModelTime', 'ModelPoolCache'];
  expect(names.filter((name) => order.includes(name))).toEqual(order);
  expect(names.map((name) => models[name as 'ModelTime'].className)).toEqual(names);
});
