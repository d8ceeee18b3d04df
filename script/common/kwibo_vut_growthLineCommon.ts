/**
 * What solved levels earn: titles, houses and classroom guests, and the easter eggs that bring more guests.
 * Whatever a player has earned lives in the record alone, so it is the same in every scene and every tab.
 */
import { pick } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import type { PlayerRecord } from '../startup/wib_rek_StartUp_DataIniter.ts';
import { type Egg, eggs, eggWithoutRecording } from './growthEggs.ts';
import { rooms } from './growthRooms.ts';
import {
  allStudents,
  eggStudents,
  flyingStudents,
  nationalDayStudents,
  regularStudents,
  type Student,
  type Variant,
  variants,
  videoStudents,
} from './growthStudents.ts';
import { titles } from './growthTitles.ts';
import { words } from './words.ts';

/** A student who has been earned, waiting for a seat or recruited. */
interface Earned {
  studentId: number;
  lv: number;
  free?: true;
  seatId?: number;
}

/** Student 0 stands for nobody. */
export interface Seat {
  seatId: number;
  studentId: number;
}

interface EggState {
  unlock: 0 | 1;
  count: number;
}

export interface Recruit {
  replace: boolean;
  /** Who was moved off the seat, or the recruit itself when it flies. */
  replaceStudentId: number;
  toSeatIndex: number;
}

const SEATS = 11;
const FLYING_SEATS = 2;
/** The first seat is kept for the student who comes next. */
const RECRUIT_SEAT = 0;

const studentOf = (id: number): Student | undefined => allStudents.find(s => s.studentId === id);
const atLevel = (students: Student[], level: number) => students.find(s => s.lv === level);

/** A value of the record, in which whatever the game could not work with has been put right. */
function kept<T>(field: keyof Omit<PlayerRecord, 'resetAll'>, tidy: (stored: any) => T): T {
  const stored = fw.lsd[field] as { value: unknown };
  const tidied = tidy(stored.value);
  if (JSON.stringify(tidied) !== JSON.stringify(stored.value)) stored.value = tidied;
  return stored.value as T;
}

const entriesThat =
  <T>(good: (entry: T) => boolean) =>
  (map: Record<string, T>) =>
    Object.fromEntries(Object.entries(map).filter(([, entry]) => entry && good(entry)));

/** As many seats as there are, in order, and nobody on two of them. */
const seating = (count: number) => (stored: Seat[] | null) => {
  const seated = new Set<number>();
  return Array.from({ length: count }, (_, i): Seat => {
    const sits = (s?: Seat) => s?.seatId === i + 1 && studentOf(s.studentId) && !seated.has(s.studentId);
    const studentId = stored?.find(sits)?.studentId ?? 0;
    seated.add(studentId);
    return { seatId: i + 1, studentId };
  });
};

class GrowthLine {
  readonly growthLineTitle = titles.map(t => t.name);
  readonly growthLineLv = titles.map(t => t.lv);
  readonly growthLineTitleArr = titles.map(t => t.quips);
  readonly growthLineRoomTitle = rooms.map(r => r.name);
  readonly growthLineRoomLv = rooms.map(r => r.lv);
  readonly growthLineStudentInfo = regularStudents;
  readonly growthLineVidoeStudentInfo = videoStudents;
  readonly nationalDayStudentInfo = nationalDayStudents;
  readonly easterEggStudentInfo = eggStudents;
  /** Which quip was shown last; a new scene goes on from there. */
  growthLineWitticismsIndex = 0;

  // ---- the record

  /** Thresholds of houses that are earned but not yet moved into, oldest first. */
  get growthLineRoomWaitingForGetArr(): number[] {
    return fw.lsd.growthLineRoomWaitingForGetArr.value;
  }

  /** Students who wait to be recruited, oldest first. */
  get growthLineStudentWaitingForGetArr(): Earned[] {
    return kept('growthLineStudentWaitingForGetArr', list => list.filter((e: Earned) => studentOf(e?.studentId)));
  }

  get growthLineStudentGetArr(): Earned[] {
    return kept('growthLineStudentGetArr', list => list.filter((e: Earned) => e?.studentId));
  }

  /** The regular students are complete, and the recruit seat is free to be chosen. */
  get m_studentGetAllFlag(): boolean {
    return fw.lsd.growthLineStudentGetAllFlag.value;
  }

  get growthLineStudentSeatList(): Seat[] {
    return kept('growthLineStudentSeatList', seating(SEATS));
  }

  get growthLineStudentFlySeatList(): Seat[] {
    return kept('growthLineStudentFlySeatList', seating(FLYING_SEATS));
  }

  get easterEggList(): Record<string, Egg> {
    return fw.hasScreenRecording ? eggs : { ...eggs, 8: eggWithoutRecording };
  }

  /** The eggs that have been found. */
  get easterEggGetArr(): Record<string, EggState> {
    const found = { unlock: 0, count: 0 } as const;
    const fromTheStart = { 6: { ...found }, ...(!fw.hasScreenRecording && { 8: { ...found } }) };
    return kept('easterEggGetArr', map => {
      const good = entriesThat<EggState>(e => Number.isFinite(e.count))(map);
      return Object.keys(good).length ? good : fromTheStart;
    });
  }

  get uglyWomanChangeImgList(): Record<string, Variant> {
    return kept('uglyWomanChangeImgList', map => {
      const good = entriesThat<Variant>(e => typeof e.img === 'string')(map);
      return Object.keys(good).length ? good : variants();
    });
  }

  // Loading gives a new record its first entries; all later changes are stored as they are made.
  loadRoomWaiting = () => void this.growthLineRoomWaitingForGetArr;
  loadStudentWaiting = () => void this.growthLineStudentWaitingForGetArr;
  loadStudentGet = () => void this.growthLineStudentGetArr;
  loadStudentSeatList = () => void [this.growthLineStudentSeatList, this.growthLineStudentFlySeatList];
  loadEasterEggGet = () => void this.easterEggGetArr;
  loadUglyWomanChangeImgList = () => void this.uglyWomanChangeImgList;

  saveRoomWaiting = () => fw.lsd.growthLineRoomWaitingForGetArr.update();
  saveStudentWaiting = () => fw.lsd.growthLineStudentWaitingForGetArr.update();
  saveStudentGet = () => fw.lsd.growthLineStudentGetArr.update();
  saveStudentSeatList(): void {
    fw.lsd.growthLineStudentSeatList.update();
    fw.lsd.growthLineStudentFlySeatList.update();
  }
  saveEasterEggGet(): void {
    fw.lsd.easterEggGetArr.update();
    console.log(JSON.stringify(this.easterEggGetArr));
  }
  saveUglyWomanChangeImgList(): void {
    fw.lsd.uglyWomanChangeImgList.update();
    console.log(JSON.stringify(this.uglyWomanChangeImgList));
  }

  private studentsGotAll(all: boolean): void {
    fw.lsd.growthLineStudentGetAllFlag.value = all;
  }

  // ---- titles and houses

  /** The title of that level has not been shown yet. */
  getGrowthLineLvState(level: number): boolean {
    return !fw.lsd.unlockGrowthLineLv.value[level];
  }

  saveGrowthLineLvState(level: number): void {
    fw.lsd.unlockGrowthLineLv.value[level] = 1;
    fw.lsd.unlockGrowthLineLv.update();
  }

  /** "3 more levels to …", or nothing once the last title is held. */
  getlevelupForeshow(): string {
    const cleared = kwibo_vut_Common.getMaxPassedLevelInNormalMode();
    const next = titles.find(t => t.lv > cleared);
    if (!next) return '';
    return pick(words.upgradeTipsWord)
      .replace('n', String(next.lv - cleared))
      .replace('m', next.name);
  }

  /** The house the player lives in. One that is earned stands there only after the upgrade on the home scene. */
  getCurGrowthLineRoomTitle(): { title: string; lv: number } {
    const cleared = kwibo_vut_Common.getMaxPassedLevelInNormalMode();
    const waiting = rooms.findIndex(r => r.lv === this.growthLineRoomWaitingForGetArr[0]);
    const room = waiting >= 0 ? Math.max(waiting - 1, 0) : rooms.findLastIndex(r => r.lv <= cleared);
    return { title: rooms[room].name, lv: room + 1 };
  }

  /** Called after each solved level, before it counts as cleared: a level played again earns nothing. */
  addRoomWaiting(level: number): boolean {
    if (kwibo_vut_Common.getMaxPassedLevelInNormalMode() >= level || !rooms.some(r => r.lv === level)) return false;
    this.growthLineRoomWaitingForGetArr.push(level);
    this.saveRoomWaiting();
    return true;
  }

  deleteRoomWaiting(): void {
    this.growthLineRoomWaitingForGetArr.shift();
    this.saveRoomWaiting();
  }

  // ---- who is who

  getStudentInfoByStudentId(id: number): Student | undefined {
    return studentOf(id);
  }

  getStudentInfoByLevel(level: number): Student | undefined {
    return atLevel([...regularStudents, ...videoStudents, ...nationalDayStudents], level);
  }

  getLevleStudentInfoByLevel(level: number): Student | undefined {
    return atLevel(regularStudents, level);
  }

  getNationalDayLevleStudentInfoByLevel(level: number): Student | undefined {
    return nationalDayStudents.find(s => s.lv === level && s.free);
  }

  getNationalDayVideoStudentInfoByLevel(level: number): Student | undefined {
    return nationalDayStudents.find(s => s.lv === level && !s.free);
  }

  getVideoStudentInfoByLevel(level: number): Student | undefined {
    const student = atLevel(videoStudents, level);
    return student && !this.checkInStudentWaitingForGetArr(level, student.studentId) ? student : undefined;
  }

  getEasterEggInfoByStudentInfo(studentId: number): Egg | undefined {
    return Object.values(this.easterEggList).find(e => e.studentId === studentId);
  }

  getStudentAllAppearLevelArr(): number[] {
    return regularStudents.map(s => s.lv);
  }

  /** The regular student to come next, or -1 when all are there. */
  getNextGetStudentId(): number {
    return regularStudents.find(s => !this.checkInStudentGetArrByStudentId(s.studentId))?.studentId ?? -1;
  }

  checkInStudentGetArrByLevel(level: number, id: number): boolean {
    return this.growthLineStudentGetArr.some(e => e.lv === level && e.studentId === id && !e.free);
  }

  checkInStudentGetArrByStudentId(id: number): boolean {
    return this.growthLineStudentGetArr.some(e => e.studentId === id);
  }

  checkInStudentWaitingForGetArr(level: number, id: number): boolean {
    return this.growthLineStudentWaitingForGetArr.some(e => e.lv === level && e.studentId === id);
  }

  checkInStudentWaitingForGetArrByStudentId(id: number): boolean {
    return this.growthLineStudentWaitingForGetArr.some(e => e.studentId === id);
  }

  private isEarned(id: number): boolean {
    return this.checkInStudentGetArrByStudentId(id) || this.checkInStudentWaitingForGetArrByStudentId(id);
  }

  // ---- students come

  addStudentWaiting(level: number): boolean {
    const student = this.getLevleStudentInfoByLevel(level);
    if (!student) return false;
    const { studentId, lv } = student;
    if (this.checkInStudentGetArrByLevel(lv, studentId) || this.checkInStudentWaitingForGetArr(lv, studentId))
      return false;
    return this.letWait({ studentId, lv });
  }

  addNationalDayStudentWaiting(level: number): boolean {
    const student = this.getNationalDayLevleStudentInfoByLevel(level);
    if (!student) return false;
    const { studentId, lv } = student;
    if (this.checkInStudentGetArrByStudentId(studentId) || this.checkInStudentWaitingForGetArr(lv, studentId))
      return false;
    return this.letWait({ studentId, lv, free: true });
  }

  addStudentWaitingByStudentId(id: number): boolean {
    if (this.isEarned(id) || !studentOf(id)) return false;
    return this.letWait({ studentId: id, lv: -1 });
  }

  private letWait(student: Earned): true {
    this.growthLineStudentWaitingForGetArr.push(student);
    console.log(JSON.stringify(this.growthLineStudentWaitingForGetArr));
    this.saveStudentWaiting();
    return true;
  }

  /** Grants a student at once, for a video. */
  addVideoStudent(id: number): void {
    const student = studentOf(id);
    if (!student || this.checkInStudentGetArrByLevel(student.lv, id)) return;
    this.seat(id, this.freeSeatOrFirst());
    this.studentsGotAll(false);
    this.saveStudentSeatList();
    this.growthLineStudentGetArr.push({ studentId: id, seatId: 0, lv: student.lv });
    this.saveStudentGet();
  }

  /** Recruits a waiting student. Nobody is recruited under an id that does not wait. */
  deleteStudentWaitingByStudentId(id: number): Recruit {
    const waiting = this.growthLineStudentWaitingForGetArr;
    const index = waiting.findIndex(e => e.studentId === id);
    if (index < 0) return { replace: false, replaceStudentId: -1, toSeatIndex: -1 };

    const result = flyingStudents.includes(id) ? this.recruitFlying(id) : this.recruitSitting(id);
    this.saveStudentSeatList();
    this.growthLineStudentGetArr.push(waiting[index]);
    this.saveStudentGet();
    waiting.splice(index, 1);
    this.saveStudentWaiting();
    return result;
  }

  /** With both flying seats taken the student comes all the same, and flies when a seat is free again. */
  private recruitFlying(id: number): Recruit {
    const free = this.growthLineStudentFlySeatList[this.getEmptyFlySeatIndex()];
    if (free) free.studentId = id;
    return { replace: false, replaceStudentId: id, toSeatIndex: -1 };
  }

  private recruitSitting(id: number): Recruit {
    // By their numbers: student 105 is left out, and 8, who comes from an egg, stands in.
    const completes = this.growthLineStudentGetArr.filter(e => e.studentId < 100).length === regularStudents.length - 1;
    const toSeatIndex = completes ? RECRUIT_SEAT : this.freeSeatOrFirst();
    const movedOff = this.seat(id, toSeatIndex);
    this.studentsGotAll(completes);
    console.log(JSON.stringify(this.growthLineStudentSeatList));
    return { replace: movedOff !== 0, replaceStudentId: movedOff || -1, toSeatIndex };
  }

  // ---- seats

  /** A full classroom makes room on the first ordinary seat. */
  private freeSeatOrFirst(): number {
    const free = this.getEmptySeatIndex();
    return free < 0 ? RECRUIT_SEAT + 1 : free;
  }

  /** Returns who sat there before. */
  private seat(id: number, index: number): number {
    const seat = this.growthLineStudentSeatList[index];
    const before = seat.studentId;
    seat.studentId = id;
    return before;
  }

  getEmptySeatIndex(): number {
    return this.growthLineStudentSeatList.findIndex((s, index) => index > RECRUIT_SEAT && !s.studentId);
  }

  getEmptyFlySeatIndex(): number {
    return this.growthLineStudentFlySeatList.findIndex(s => !s.studentId);
  }

  getSeatByStudentId(id: number): number {
    const seats = [...this.growthLineStudentSeatList, ...this.growthLineStudentFlySeatList];
    return seats.find(s => s.studentId === id)?.seatId ?? -1;
  }

  checkInSeatByStudentId(id: number): boolean {
    return this.getSeatByStudentId(id) >= 0;
  }

  getSeatBySeatId(seatId: number): Seat | undefined {
    return this.growthLineStudentSeatList.find(s => s.seatId === seatId);
  }

  getFlySeatBySeatId(seatId: number): Seat | undefined {
    return this.growthLineStudentFlySeatList.find(s => s.seatId === seatId);
  }

  getSeatStudentCount(): number {
    return this.growthLineStudentSeatList.filter(s => s.studentId).length;
  }

  addSeatByStudentId(id: number): boolean {
    const firstIsFree = this.m_studentGetAllFlag && !this.growthLineStudentWaitingForGetArr.length;
    return this.sitDown(id, this.growthLineStudentSeatList.slice(firstIsFree ? 0 : RECRUIT_SEAT + 1));
  }

  addFlySeatByStudentId(id: number): boolean {
    return this.sitDown(id, this.growthLineStudentFlySeatList);
  }

  private sitDown(id: number, seats: Seat[]): boolean {
    if (this.checkInSeatByStudentId(id)) {
      console.log('## addSeatByStudentId 已经在位置上  ');
      return true;
    }
    const free = seats.find(s => !s.studentId);
    if (!free) return false;
    free.studentId = id;
    this.saveStudentSeatList();
    return true;
  }

  /** Everyone behind the student moves up by one seat. */
  removeSeatByStudentId(id: number): void {
    const seats = this.growthLineStudentSeatList;
    const students = seats.map(s => s.studentId).filter(student => student !== id);
    seats.forEach((seat, index) => {
      seat.studentId = students[index] ?? 0;
    });
    this.saveStudentSeatList();
  }

  removeFlySeatByStudentId(id: number): void {
    const seat = this.growthLineStudentFlySeatList.find(s => s.studentId === id);
    if (seat) seat.studentId = 0;
    this.saveStudentSeatList();
  }

  // ---- eggs

  checkInEasterEggGetById(eggId: string): boolean {
    return !!this.easterEggGetArr[eggId];
  }

  /** 0 not found, 1 hatched, 2 found but not hatched. */
  checkGetEasterEggById(eggId: string): 0 | 1 | 2 {
    const state = this.easterEggGetArr[eggId];
    if (state) return state.unlock === 1 ? 1 : 2;
    const egg = this.eggOf(eggId, 'checkGetEasterEggById');
    return egg && this.isEarned(egg.studentId) ? 1 : 0;
  }

  private eggOf(eggId: string, asker: string): Egg | undefined {
    const egg = this.easterEggList[eggId];
    if (!egg) console.log(`## ${asker}  !easterEggInfo`);
    return egg;
  }

  addEasterEggGet(eggId: string): boolean {
    if (this.checkGetEasterEggById(eggId) !== 0 || !this.eggOf(eggId, 'addEasterEggGet')) return false;
    this.easterEggGetArr[eggId] = { unlock: 0, count: 0 };
    this.saveEasterEggGet();
    return true;
  }

  /** Counts a video or a shared recording; true once the egg has hatched. An egg that was not found yet is found now. */
  addEasterEggGetUnlockCount(eggId: string): boolean {
    const egg = this.eggOf(eggId, 'addEasterEggGetUnlockCount');
    if (!egg) return false;
    const count = (this.easterEggGetArr[eggId]?.count ?? 0) + 1;
    const hatched = count >= this.getUnlockAllCountById(eggId);
    if (hatched) this.addStudentWaitingByStudentId(egg.studentId);
    this.easterEggGetArr[eggId] = { unlock: hatched ? 1 : 0, count };
    this.saveEasterEggGet();
    return hatched;
  }

  getUnlockCountById(eggId: string): number {
    return this.eggOf(eggId, 'getUnlockCountById') ? (this.easterEggGetArr[eggId]?.count ?? 0) : 0;
  }

  getUnlockAllCountById(eggId: string): number {
    const { unlock = '' } = this.eggOf(eggId, 'getUnlockAllCountById') ?? {};
    if (unlock === '-1' || unlock === '-2') return 1;
    return Number(/(?:video|screen)(\d+)/.exec(unlock)?.[1] ?? 0);
  }

  /** Order on the egg wall: guests who are there, eggs to hatch by videos, by recordings, and those still hidden. */
  sortItemList(): { sortList: Egg[]; eggIconBeginIndex: number } {
    const place = (egg: Egg) => {
      if (this.isEarned(egg.studentId)) return 0;
      if (!this.checkInEasterEggGetById(egg.id)) return 3;
      return egg.unlock.includes('screen') ? 2 : 1;
    };
    const sortList = Object.values(this.easterEggList).sort((a, b) => place(a) - place(b));
    return { sortList, eggIconBeginIndex: sortList.filter(egg => place(egg) < 3).length };
  }

  // ---- second looks

  getUglyWomanInfoByStudentId(id: number): Variant | undefined {
    return this.uglyWomanChangeImgList[id];
  }

  getUglyWomanImgByStudentId(id: number): string {
    const look = this.uglyWomanChangeImgList[id];
    return look?.changeImg === 1 ? look.img : '';
  }

  setUglyWomanChangeImgByStudentId(id: number): void {
    const look = this.uglyWomanChangeImgList[id];
    if (!look) return;
    look.changeImg = 1;
    this.saveUglyWomanChangeImgList();
  }
}

export type { GrowthLine };
export const kwibo_vut_growthLineCommon = new GrowthLine();
kwibo_vut_Common.growthLineCommon = kwibo_vut_growthLineCommon;
