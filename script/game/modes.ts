/** What the theme modes are called, and what stands for them. The main line bears the name of the edition. */
import { pic } from '../../engine/index.ts';

export const themeTitles: Record<number, string> = {
  1: '解救美人鱼',
  2: '超人学院',
  3: '老司机',
  4: '一起爬山',
  5: '欢度国庆',
  6: '圣诞狂欢',
  7: '春节联欢',
};

/** The picture that stands for each of them. */
export const themePics: Record<number, string> = {
  1: 'noto:mermaid',
  2: 'noto:superhero',
  3: 'noto:oncoming-taxi',
  4: pic('mountains'),
  5: 'noto:moon-cake',
  6: 'noto:christmas-tree',
  7: 'noto:firecracker',
};
