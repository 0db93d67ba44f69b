import { expect, test } from './support/pavora';
import { createShop } from './support/shop';
import { enter } from './support/vouchers';

test('a party can be entered with the keyboard alone, and the focus is always where the user expects it', async ({
  page,
  pavora,
}) => {
  const shop = await createShop('Keerti Kitchens');
  await shop.addParty('Kavya Stores', 'Goa');
  await enter(pavora, shop);
  const { keyboard } = page;
  const focused = page.locator(':focus');
  const goTo = (name: string | RegExp, stop = focused) =>
    expect(async () => {
      await keyboard.press('Tab');
      await expect(stop).toHaveAccessibleName(name, { timeout: 100 });
    }).toPass({ intervals: [10] });

  // All tabs together are one stop for the Tab key. The arrow keys move between them.
  await goTo('Items');
  await keyboard.press('ArrowRight');
  await keyboard.press('Enter');
  await expect(page.getByRole('tab', { name: 'Parties' })).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('button', { name: 'Kavya Stores' })).toBeVisible();

  // An open menu keeps the focus. When it closes, its button gets the focus back. The button has the same name as the
  // tab.
  await goTo('Parties', page.locator('[role=button]:focus'));
  await keyboard.press('Enter');
  await expect(focused).toHaveRole('menuitem');
  await keyboard.press('ArrowUp');
  await expect(focused).toHaveText('Accounts');
  await keyboard.press('Escape');
  await expect(focused).toHaveAccessibleName('Parties');

  // A new screen has the focus at its top. If a form cannot be saved, its first invalid field gets the focus.
  await goTo('Add party');
  await keyboard.press('Enter');
  await expect(page.getByRole('main', { name: 'Basic Details' })).toBeFocused();
  await goTo('SAVE');
  await keyboard.press('Enter');
  await expect(focused).toHaveAccessibleName('Business Name *');

  await goTo('Party Type *');
  await keyboard.press('ArrowDown');
  await expect(focused).toHaveRole('option');
  await keyboard.press('ArrowDown');
  await keyboard.press('Enter');
  await expect(focused).toHaveText(/Vendor/);

  // Going back returns the focus to where it was.
  await goTo(/^Mobile No/);
  await keyboard.press('Enter');
  await expect(page.getByPlaceholder('Search Contact by phone')).toBeFocused();
  await goTo('Back');
  await keyboard.press('Enter');
  await expect(focused).toHaveAccessibleName(/^Mobile No/);
});
