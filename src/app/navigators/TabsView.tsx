import { upperFirst } from 'es-toolkit';
import { memo, type ReactNode, useEffect, useLayoutEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { blockTaps } from '@/platform/blockTaps';
import { AppStrings } from '@/resources/AppStrings';
import { SvgIcon } from '@/ui/icons/SvgIcon';
import { SvgIcons } from '@/ui/icons/SvgIcons';
import { AppTheme } from '@/ui/theme/AppTheme';
import { TextLabel } from '@/ui/theme/TextLabel';
import type { NavigationState, Route } from '@/navigation/types';
import { fetchNextScreens } from './nextScreens';
import { MountWhenFirstShown } from './MountWhenFirstShown';
import { useScreen } from './useScreen';

const tabs: Record<string, { title: string; icon: (typeof SvgIcons)[keyof typeof SvgIcons] }> = {
  ItemsTabScreen: { title: AppStrings.items, icon: SvgIcons.item_tab_icon },
  PartiesTabScreen: { title: AppStrings.parties, icon: SvgIcons.parties_tab_icon },
  VoucherTabScreen: { title: AppStrings.vouchers, icon: SvgIcons.voucher_tab_icon },
  ReportsTabScreen: { title: AppStrings.reports, icon: SvgIcons.report_tab_icon },
};

interface Props {
  state: NavigationState;
  renderRoute: (route: Route) => ReactNode;
}

/** The home tabs above their tab bar. A tab keeps its state while another one is shown. */
export const TabsView = ({ state, renderRoute }: Props) => {
  const { options } = useScreen(state.routes[state.index]);
  const { routeName: shownTab } = state.routes[state.index];
  useEffect(() => fetchNextScreens(shownTab), [shownTab]);
  const hasBar = options.tabBarVisible !== false;
  // Ignores taps for a moment. When the tab bar appears or disappears, a list that is scrolled to its end moves.
  useLayoutEffect(() => blockTaps(), [hasBar]);
  return (
    <View style={styles.tabs}>
      {state.routes.map((route, position) => {
        const isShown = position === state.index;
        return (
          <View aria-hidden={!isShown} key={route.id} style={isShown ? styles.shown : styles.hidden}>
            <MountWhenFirstShown isShown={isShown}>{renderRoute(route)}</MountWhenFirstShown>
          </View>
        );
      })}
      {hasBar && (
        <View accessibilityRole="tablist" style={styles.bar}>
          {state.routes.map(({ id, routeName }, position) => (
            <Tab isShown={position === state.index} key={id} routeName={routeName} />
          ))}
        </View>
      )}
    </View>
  );
};

const Tab = memo(function Tab({ routeName, isShown }: { routeName: string; isShown: boolean }) {
  const dispatch = useDispatch();
  const { title, icon } = tabs[routeName];
  const color = isShown ? AppTheme.selectedTabColor : AppTheme.unSelectedTabColor;
  return (
    <Pressable
      accessibilityRole="tab"
      aria-selected={isShown}
      onPress={() => dispatch({ type: 'NAVIGATE', payload: { routeName } })}
      style={styles.tab}
    >
      <SvgIcon fillColor={color} source={icon} style={styles.icon} />
      <TextLabel style={[styles.title, { color }]} text={upperFirst(title)} />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  tabs: { flex: 1 },
  shown: { flex: 1 },
  hidden: { display: 'none' },
  bar: { flexDirection: 'row', height: 54, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: '#C6C5C5' },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 22, height: 22 },
  title: { fontSize: AppTheme.smallTextSize },
});
