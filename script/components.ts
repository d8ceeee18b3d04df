/** Every component that templates of scenes and panels name. A new one joins here. */
export * from './kwibo_vut_SceneManager.ts';
export * from './kwibo_vut_Success.ts';
export * from './quimbel_game.ts';
export * from './quimbel_level.ts';
export * from './quimbel_splash.ts';
export * from './quimbel_start.ts';
export * from './start/lively.ts';
export * from './startup/wib_rek_StartUp.ts';
export * from './ui/around/choosePanel.ts';
export * from './ui/base/kwibo_vut_figure.ts';
export * from './ui/base/kwibo_vut_toast.ts';
export * from './ui/panel/kwibo_vut_newGameUnlockGuidPanel.ts';
