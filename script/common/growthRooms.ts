/** The fifteen houses, from a thatched hut to the palace, with the main-line levels that earn them. */
interface Room {
  name: string;
  lv: number;
}

export const rooms: Room[] = [
  { name: '茅草屋', lv: 0 },
  { name: '小瓦屋', lv: 8 },
  { name: '青瓦小宅', lv: 25 },
  { name: '进士名宅', lv: 53 },
  { name: '琉璃庭院', lv: 83 },
  { name: '状元府', lv: 113 },
  { name: '七品县衙', lv: 143 },
  { name: '四品府衙', lv: 173 },
  { name: '侯爵府', lv: 203 },
  { name: '一品相府', lv: 233 },
  { name: '郡王府', lv: 263 },
  { name: '亲王府', lv: 293 },
  { name: '靖王府', lv: 323 },
  { name: '东宫', lv: 353 },
  { name: '紫禁城', lv: 383 },
];
