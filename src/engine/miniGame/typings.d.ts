// Without the index of the package, which would replace globals of browsers, such as the console
declare namespace WechatMinigame {
  type IAnyObject = Record<string, unknown>;
  type Optional<F> = F extends (arg: infer P) => infer R ? (arg?: P) => R : F;
  type OptionalInterface<T> = { [K in keyof T]: Optional<T[K]> };
}
