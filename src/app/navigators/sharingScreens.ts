export { CatalogShareScreen } from '@/sharing/catalogues/CatalogShareScreen';
export { CatalogueItemRemoveScreen } from '@/sharing/catalogues/CatalogueItemRemoveScreen';
export { CatalogueSharedHistoryScreen } from '@/sharing/catalogues/CatalogueSharedHistoryScreen';
export { ContactSearchScreen } from '@/sharing/screens/ContactSearchScreen';
export { CreateContactScreen } from '@/sharing/screens/CreateContactScreen';
export { ShareContactScreen } from '@/sharing/screens/ShareContactScreen';
export { ShareDirContactScreen } from '@/sharing/screens/ShareDirContactScreen';
export { ShareScreen } from '@/sharing/screens/ShareScreen';
