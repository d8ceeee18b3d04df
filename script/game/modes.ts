/** Titles of the theme modes; the main line bears the name of the edition. */
export const themeTitles: Record<number, string> = {
  1: '解救美人鱼',
  2: '超人学院',
  3: '老司机',
  4: '一起爬山',
  5: '欢度国庆',
  6: '圣诞狂欢',
  7: '春节联欢',
};
