/** Short texts that several screens draw from. */

export const words = {
  /** One per chapter of 24 levels. */
  chapterTitles: [
    '初来乍到',
    '眼见为实',
    '脑筋转弯',
    '摇一摇手机',
    '汽车总动员',
    '别被骗了',
    '数一数',
    '动动手指',
    '反着来试试',
    '生活小妙招',
    '字里有话',
    '火眼金睛',
    '奇思妙想',
    '厨房大作战',
    '动物朋友',
    '天气预报员',
    '穿衣有道',
    '出门在外',
    '好戏连台',
    '高手过招',
    '最后一课',
  ],
  /** Shown where nothing that waits ahead can be told. */
  replayWord: ['脑子热好了，接着来', '好题还多着呢', '换个脑筋，再来一题'],
  /** What waits n levels ahead, by its mark: difficult, treasure, title, room, student. */
  foreshow: {
    1: '再过n关，有道难题等着你',
    2: '再过n关就有宝箱',
    3: '再过n关就能升官',
    4: '再过n关就能搬新家',
    5: '再过n关，有新同学要来',
    6: '',
  },
  /** n levels are left until the title m. */
  upgradeTipsWord: ['再过n关就是m啦', '离m只差n关', '还有n关，就能当上m'],
  guessSongTipsWord: ['再过n关解锁猜歌大赛', '离猜歌大赛还差n关'],
  shareTitles: ['这道题我想了十分钟，你来试试？', '不动脑筋过不了的关，敢来吗？'],
};
