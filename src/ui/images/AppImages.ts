export * as AppImages from './appPictures';
