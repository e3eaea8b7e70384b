import { loader, Skeleton } from '../../engine';
import { PoolCache } from '../../framework/pool/PoolCache';

/** Figures of one file, to be asked for with its address as the pool's name. */
export class PoolCacheSkeleton extends PoolCache<Skeleton> {
  static override readonly __cname: string = 'PoolCacheSkeleton';

  constructor(private readonly options: { readonly name: string }) {
    super();
  }

  /** Frees the textures unless a figure is in use; they come back with the next one that is shown. */
  clearTextureRes(): void {
    for (const { template } of this.pool) {
      if (!template) {
        this.warn('英雄回池过快，正常情况，打印标记');
        continue;
      }
      if (template.users !== this.pool.length) return;
      if (!template.textures.length) this.error('纹理接口出问题了，内存泄露');
      for (const address of template.textures) loader.free(address);
      return;
    }
  }

  protected override onCreate(): Skeleton {
    return new Skeleton(this.options.name);
  }

  protected override onGet(skeleton: Skeleton): void {
    skeleton.play(0, true);
  }

  protected override onRemove(skeleton: Skeleton): void {
    skeleton.stop();
    skeleton.removeFromParent();
    this.clearTextureRes();
  }
}
