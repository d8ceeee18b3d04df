/** The fifty players of the leaderboard, made up on the device: from the best down, with the picture that each has. */
import { randomInt } from '../../engine/index.ts';

interface RankPlayer {
  name: string;
  head: string;
  level: number;
}

const PLAYERS = [
  ['爱晒太阳的喵', 'noto:cat-face'],
  ['汪汪队长', 'noto:dog-face'],
  ['三瓣嘴', 'noto:rabbit-face'],
  ['今天也很圆', 'noto:panda'],
  ['小狐不迷糊', 'noto:fox'],
  ['冬眠请勿扰', 'noto:bear'],
  ['纸老虎~', 'noto:tiger-face'],
  ['狮子头不辣', 'noto:lion'],
  ['抱树睡觉', 'noto:koala'],
  ['南极没Wifi', 'noto:penguin'],
  ['呱', 'noto:frog'],
  ['香蕉借我一根', 'noto:monkey-face'],
  ['干饭第一名', 'noto:pig-face'],
  ['奶酪失踪案', 'noto:mouse-face'],
  ['腮帮子有粮', 'noto:hamster'],
  ['草莓牛奶', 'noto:cow-face'],
  ['咯咯哒！', 'noto:chicken'],
  ['刚出壳', 'noto:baby-chick'],
  ['夜里不困', 'noto:owl'],
  ['鸭梨山大', 'noto:duck'],
  ['彩虹路过', 'noto:unicorn'],
  ['会喷火的', 'noto:dragon-face'],
  ['八只手不够用', 'noto:octopus'],
  ['慢慢来嘛', 'noto:snail'],
  ['赢过兔子', 'noto:turtle'],
  ['海里来的', 'noto:dolphin'],
  ['水花很大', 'noto:spouting-whale'],
  ['嗡嗡嗡', 'noto:honeybee'],
  ['七颗小星', 'noto:lady-beetle'],
  ['昨天还是虫', 'noto:butterfly'],
  ['别抱我，扎', 'noto:hedgehog'],
  ['明天再说', 'noto:sloth'],
  ['石头收藏家', 'noto:otter'],
  ['向日葵阿黄', 'noto:sunflower'],
  ['不用常浇水', 'noto:cactus'],
  ['第四片叶子', 'noto:four-leaf-clover'],
  ['春天在哪里', 'noto:cherry-blossom'],
  ['采蘑菇去了', 'noto:mushroom'],
  ['夏天的风', 'noto:watermelon'],
  ['有点甜', 'noto:strawberry'],
  ['牛油果子', 'noto:avocado'],
  ['菠萝不是凤梨', 'noto:pineapple'],
  ['桃之夭夭', 'noto:peach'],
  ['脑筋打结了', 'noto:pretzel'],
  ['中间是空的', 'noto:doughnut'],
  ['化了怎么办', 'noto:ice-cream'],
  ['我不是机器人', 'noto:robot'],
  ['怕热的雪人', 'noto:snowman'],
  ['早睡早起', 'noto:sun-with-face'],
  ['下一站月亮', 'noto:rocket'],
];

/** The first six have all levels behind them. */
const BEST = { players: 6, level: 1800 };
/** The lowest level that each of the others can have reached; the highest is the one below the next better player's. */
const LOWEST = [
  ...[1770, 1700, 1600, 1550, 1500, 1410, 1370, 1320, 1280, 1230, 1200, 1170, 1130, 1100, 1070, 1030, 1000, 970, 930],
  ...[900, 880, 860, 840, 810, 780, 750, 720, 700, 650, 600, 550, 531, 521, 511, 501, 491, 481, 471, 461, 451, 441],
  ...[431, 421, 413],
];

export const rankPlayers = (): RankPlayer[] =>
  PLAYERS.map(([name, head], i) => {
    const place = i - BEST.players;
    if (place < 0) return { name, head, level: BEST.level };
    const lowest = LOWEST[place];
    return { name, head, level: lowest + randomInt((LOWEST[place - 1] ?? BEST.level) - lowest) };
  });
