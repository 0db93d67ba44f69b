export { PartiesAccountDetailScreen } from '@/partyapp/screens/PartiesAccountDetailScreen';
export { PartyAppNotificationsListScreen } from '@/partyapp/screens/PartyAppNotificationsListScreen';
export { PartyAppPartiesListScreen } from '@/partyapp/screens/PartyAppPartiesListScreen';
export { TimeFilterScreen } from '@/partyapp/screens/TimeFilterScreen';
