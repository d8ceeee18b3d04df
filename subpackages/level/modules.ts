/** Finds the code that a template names. The list is long, and loaded with the first level. */
export const modules = import.meta.glob(['./frames.ts', './kwibo_vut_*.ts', './kit/kwibo_vut_*.ts']);
