/** Answers that are drawn: a level has one as soon as its picture lies in the tip folder. All others are texts. */
const files = import.meta.env
  ? Object.keys(import.meta.glob('../../resources/kwibo_vut/prefab/tip/*.json'))
  : process
      .getBuiltinModule('node:fs')
      .readdirSync(new URL(/* @vite-ignore */ '../../resources/kwibo_vut/prefab/tip/', import.meta.url));

/** Pictures that only praise a solved level, by the end of their names. */
const PRAISE = ['18_1', '22_1', '23_1', '238'];

const pictures = new Map(
  files
    .flatMap(file => file.match(/_tip(\d+\w*)\.json$/)?.[1] ?? [])
    .filter(ending => !PRAISE.includes(ending))
    .map(ending => [Number.parseInt(ending, 10), `kwibo_vut/prefab/tip/kwibo_vut_tip${ending}`]),
);

/** Path of the picture that shows how a level is solved, by design number. */
export const answerPicture = (design: number): string | undefined => pictures.get(design);
