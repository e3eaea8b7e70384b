import { column, loader, view } from '../blocks';

const resource = (size: number) => column({ width: size, height: size }, [loader('icon', undefined, { pin: 0 })]);

export default {
  // Its custom data is the key of the resource that it shows, such as "gold"
  组件_通用_资源: resource(44),
  组件_通用_资源小: view({ data: 'small' }, resource(32)),
};
