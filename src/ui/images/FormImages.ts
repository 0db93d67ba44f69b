export * as FormImages from './formPictures';
