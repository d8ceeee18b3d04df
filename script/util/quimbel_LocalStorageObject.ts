/** Would bring the record to a server. No edition with such a server is built yet, so there is nothing to bring. */

export class dataSyncCtrler {
  static readonly Instance = new dataSyncCtrler();
  /** While this holds, nothing is uploaded. */
  isDeleted = true;

  dataSyncLocal2Server(_flag: boolean): void {}
}
