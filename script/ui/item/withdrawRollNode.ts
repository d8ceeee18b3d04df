/**
 * Idle: no button leads here in this edition. Lines on which invented withdrawals roll by, for a cash panel that wants
 * to be lively.
 */
import { Component, label, labels, node, pick } from '../../../engine/index.ts';
import { rankPlayers } from '../../common/rankPlayers.ts';

const words = (text: string) => text.trim().split(/\s+/);

/** Beside those of the leaderboard. */
const NAMES = words(`
  豆花要甜 粽子要咸 半糖 去冰 多放香菜 不吃葱 三分饱 再睡一会 起床困难户 周五见 摸鱼中 加载中 信号不好 电量1% 没带伞 晒被子 种了一棵葱 数星星 小石头 大西瓜 阿飞 木木 圆圆 土豆泥 番茄鸡蛋 一口闷 两点水
  四季豆 七分甜 九块九 晚风 听雨 看云 捡贝壳 追公交 骑单车 慢半拍 快一点 哈哈哈 哦
`);
const PLACES = words(`
  北京 天津 上海 重庆 石家庄 唐山 秦皇岛 邯郸 邢台 保定 张家口 承德 沧州 廊坊 衡水 太原 大同 阳泉 长治 晋城 朔州 晋中 运城 忻州 临汾 吕梁 呼和浩特 包头 乌海 赤峰 通辽 鄂尔多斯 呼伦贝尔 巴彦淖尔
  乌兰察布 兴安盟 锡林郭勒 阿拉善 沈阳 大连 鞍山 抚顺 本溪 丹东 锦州 营口 阜新 辽阳 盘锦 铁岭 朝阳 葫芦岛 长春 吉林 四平 辽源 通化 白山 松原 白城 延边 哈尔滨 齐齐哈尔 鸡西 鹤岗 双鸭山 大庆 伊春
  佳木斯 七台河 牡丹江 黑河 绥化 大兴安岭 南京 无锡 徐州 常州 苏州 南通 连云港 淮安 盐城 扬州 镇江 泰州 宿迁 杭州 宁波 温州 嘉兴 湖州 绍兴 金华 衢州 舟山 台州 丽水 合肥 芜湖 蚌埠 淮南 马鞍山 淮北
  铜陵 安庆 黄山 滁州 阜阳 宿州 六安 亳州 池州 宣城 福州 厦门 莆田 三明 泉州 漳州 南平 龙岩 宁德 南昌 景德镇 萍乡 九江 新余 鹰潭 赣州 吉安 宜春 抚州 上饶 济南 青岛 淄博 枣庄 东营 烟台 潍坊 济宁
  泰安 威海 日照 临沂 德州 聊城 滨州 菏泽 郑州 开封 洛阳 平顶山 安阳 鹤壁 新乡 焦作 濮阳 许昌 漯河 三门峡 南阳 商丘 信阳 周口 驻马店 济源 武汉 黄石 十堰 宜昌 襄阳 鄂州 荆门 孝感 荆州 黄冈 咸宁
  随州 恩施 仙桃 潜江 天门 神农架 长沙 株洲 湘潭 衡阳 邵阳 岳阳 常德 张家界 益阳 郴州 永州 怀化 娄底 湘西 广州 韶关 深圳 珠海 汕头 佛山 江门 湛江 茂名 肇庆 惠州 梅州 汕尾 河源 阳江 清远 东莞
  中山 潮州 揭阳 云浮 南宁 柳州 桂林 梧州 北海 防城港 钦州 贵港 玉林 百色 贺州 河池 来宾 崇左 海口 三亚 三沙 儋州 五指山 文昌 琼海 万宁 东方 定安 屯昌 澄迈 临高 白沙 昌江 乐东 陵水 保亭 琼中
  成都 自贡 攀枝花 泸州 德阳 绵阳 广元 遂宁 内江 乐山 南充 眉山 宜宾 广安 达州 雅安 巴中 资阳 阿坝 甘孜 凉山 贵阳 六盘水 遵义 安顺 毕节 铜仁 黔西南 黔东南 黔南 昆明 曲靖 玉溪 保山 昭通 丽江 普洱
  临沧 楚雄 红河 文山 西双版纳 大理 德宏 怒江 迪庆 拉萨 日喀则 昌都 林芝 山南 那曲 阿里 西安 铜川 宝鸡 咸阳 渭南 延安 汉中 榆林 安康 商洛 兰州 嘉峪关 金昌 白银 天水 武威 张掖 平凉 酒泉 庆阳 定西
  陇南 临夏 甘南 西宁 海东 海北 黄南 海南州 果洛 玉树 海西 银川 石嘴山 吴忠 固原 中卫 乌鲁木齐 克拉玛依 吐鲁番 哈密 昌吉 博尔塔拉 巴音郭楞 阿克苏 克孜勒苏 喀什 和田 伊犁 塔城 阿勒泰 石河子 阿拉尔
  图木舒克 五家渠 北屯 铁门关 双河 长山群岛 庙岛群岛 台北 新北 桃园 台中 台南 高雄 基隆 新竹 嘉义 新竹县 苗栗 彰化 南投 云林 嘉义县 屏东 宜兰 花莲 台东 澎湖 金门 连江 中西区 湾仔 东区 南区 油尖旺
  长洲 九龙城 黄大仙 观塘 葵青 荃湾 屯门 元朗 北区 大埔 沙田 西贡 离岛 澳门 海外
`);
const STATES = ['提现申请中...', '提现成功'];
/** A line comes in here on the right, and is gone as far on the left. */
const EDGE = 700;

export class withdrawRollNode extends Component {
  m_lbStr = label();
  m_lbStr2 = label();
  m_node1 = node();
  m_node2 = node();
  /** Amounts that can be withdrawn. */
  moneyCount = labels(4);
  /** Units per second. */
  m_speed = 80;
  private names: string[] = [];

  override start(): void {
    this.names = [...rankPlayers().map(player => player.name), ...NAMES];
    this.fill(0);
    this.fill(1);
    this.m_node2.x = 2 * EDGE;
  }

  private fill(line: number): void {
    const amount = Number.parseInt(pick(this.moneyCount).text, 10);
    [this.m_lbStr, this.m_lbStr2][line].text = `${pick(this.names)}    ${pick(PLACES)}  ${amount}元${pick(STATES)}`;
    [this.m_node1, this.m_node2][line].x = EDGE;
  }

  override update(dt: number): void {
    [this.m_node1, this.m_node2].forEach((node, line) => {
      node.x -= this.m_speed * dt;
      if (node.x <= -EDGE) this.fill(line);
    });
  }
}
