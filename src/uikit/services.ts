import { complain, reportFault } from '../engine';
import type { Component } from './Component';
import type { Loader } from './parts/Loader';
import type { UIObject } from './UIObject';

/** A number or a decimal text, of any size. */
export type Amount = number | bigint | string;

/** What the kit needs from above. The framework fills it at its start; until then the kit stands alone. */
export interface Services {
  /** Text lookup for designed words. */
  translate(text: string): string;
  /** What players typed, with its emoji replaced. */
  withoutEmoji(text: string): string;
  /** Short form of an amount: "52.3K". */
  shortAmount(amount: Amount): string;
  /** Exact quotient with two decimals, cut towards zero. */
  quotient(amount: Amount, by: Amount): number;
  /** Put in front of picture addresses in custom data. */
  resourcePath(): string;
  highDefinition(): boolean;
  /** Stage pixels at the top of the screen that are kept free for the notch of the phone. */
  notchHeight(): number;
  /** Name of the package that an address in named or id form belongs to. */
  packageOf(address: string): string | undefined;
  /** A loader shows something of a package that isn't added yet: to be served when it is. */
  needPackage(packageName: string, address: string, loader: Loader): void;
  /** A loader has made a component of its address; any object is about to be disposed. */
  live(component: Component): void;
  gone(object: UIObject): void;
  /** An address outside the packages came into use, or is used no longer. */
  pictureUsed(address: string): void;
  pictureDropped(address: string): void;
  warn(text: string): void;
  error(text: string): void;
}

export const services: Services = {
  translate: (text) => text,
  withoutEmoji: (text) => text,
  shortAmount: String,
  // Rounded first, or 0.29 would count as 0.28999
  quotient: (amount, by) => Math.trunc(Number(((Number(amount) / Number(by)) * 100).toPrecision(12))) / 100,
  resourcePath: () => 'res/public/',
  highDefinition: () => false,
  notchHeight: () => 0,
  packageOf: (address) => /^ui:?\/\/([^/]+)\//.exec(address)?.[1],
  needPackage: (_, address) => complain(`No package is loaded for ${address}`),
  live: () => {},
  gone: () => {},
  pictureUsed: () => {},
  pictureDropped: () => {},
  warn: complain,
  error: (text) => reportFault(new Error(text)),
};
