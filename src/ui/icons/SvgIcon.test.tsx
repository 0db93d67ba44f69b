import { renderToStaticMarkup } from 'react-dom/server';
import { describe, expect, it } from 'vitest';
import { SvgIcon } from './SvgIcon';
import { SvgIcons } from './SvgIcons';

const keepTheirColours = [
  'EmptyList',
  'Cross',
  'GreyRightArrowSvg',
  'BazrioIconWhite',
  'ShopOpen',
  'ShopClose',
  'MenuBar',
  'red_dot_icon',
  'onBoarding1Logo',
  'onBoarding2Logo',
  'onBoarding3Logo',
  'onBoarding4Logo',
  'signInLogo',
  'passwordLogo',
  'allAccountReportIcon',
  'balanceSheetReportIcon',
  'dayBookReportIcon',
  'inventoryReportIcon',
  'profitLossReportIcon',
  'trialBalanceReportIcon',
];

describe('SvgIcon', () => {
  it.each(Object.entries(SvgIcons))(
    'draws %s either in its own colours or entirely in the given one',
    (name, source) => {
      const blue = renderToStaticMarkup(<SvgIcon fillColor="#0000FF" source={source} />);
      const red = renderToStaticMarkup(<SvgIcon fillColor="#FF00FF" source={source} />);
      expect(blue === red).toBe(keepTheirColours.includes(name));
      expect(blue.replaceAll('#0000FF', '#FF00FF')).toBe(red);
    },
  );

  it.each([
    [undefined, '#4F4F4F'],
    ['', '#EB5757'],
    [null, '#EB5757'],
  ])('draws the colour %j as %s', (fillColor, shown) => {
    const icon = renderToStaticMarkup(<SvgIcon fillColor={fillColor} Svg={SvgIcons.searchIcon} />);
    expect(icon).toContain(`fill="${shown}"`);
  });

  it('prefers source to Svg', () => {
    const both = <SvgIcon Svg={SvgIcons.Cross} source={SvgIcons.lockIcon} />;
    expect(renderToStaticMarkup(both)).toBe(renderToStaticMarkup(<SvgIcon source={SvgIcons.lockIcon} />));
  });
});
