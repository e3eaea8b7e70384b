/** By class. */
const instances = new Map<object, object>();

/** The one instance of a class, made when it is first asked for. */
export function only<T extends object>(type: new () => T): T {
  let instance = instances.get(type) as T | undefined;
  if (!instance) {
    instance = new type();
    instances.set(type, instance);
  }
  return instance;
}

/** Whether it is the one instance of its class. */
export const isOnly = (instance: object): boolean => instances.get(instance.constructor) === instance;

/** Whoever asks for the class next gets a new one, unless this one has been replaced already. */
export function forget(instance: object): void {
  if (instances.get(instance.constructor) === instance) instances.delete(instance.constructor);
}

/** For tests that begin with a fresh client. Answers those there were, the oldest first. */
export function forgetAll(): object[] {
  const all = [...instances.values()];
  instances.clear();
  return all;
}
