import { dayjs } from '../dates';
import { dateIn } from './date-fields';
import { form, formEngine, group, page, settled } from './testing/forms-page';

const range = (start = '', end = '') =>
  form(
    group('startDate', `data-type="datepicker" data-range="interval,start" ${start}`),
    group('endDate', `data-type="datepicker" data-range="interval,end" ${end}`),
  );

describe('date fields', () => {
  beforeEach(() => document.body.replaceChildren());

  it('opens a single dialog with the limits of the group, and writes the date in its format', async () => {
    const { engine, dialogs } = formEngine({ platform: 'android', dates: ['2024-03-05', null] });
    const attributes =
      'data-type="datepicker" data-min-date="2024/01/31" data-max-date="+ 180 days" data-date-format="DD [de] MMMM [de] YYYY"';
    const { root, field, group: groupIn } = page(form(group('date', attributes)));
    engine.setup(root);
    expect(field('date').readOnly).toBe(true); // no keyboard
    field('date').click();
    field('date').click();
    await vi.waitFor(() => expect(field('date').value).toBe('05 de março de 2024'));
    expect(dialogs).toEqual([
      {
        date: dayjs().format('YYYY-MM-DD'),
        min: '2024-01-31',
        max: dayjs().add(180, 'days').format('YYYY-MM-DD'),
      },
    ]);

    field('date').click();
    await settled();
    expect(dialogs[1]).toMatchObject({ date: '2024-03-05' });
    expect(dateIn(groupIn('date')).format('YYYY-MM-DD')).toBe('2024-03-05'); // cancelled: nothing changes
  });

  it('removes the message about a missing date when one is picked', async () => {
    const { engine } = formEngine({ platform: 'android', dates: ['2024-03-05'] });
    const { root, field, fault } = page(form(group('date', 'data-type="datepicker" required')));
    engine.setup(root);
    await engine.action__validateForm(root.querySelector('form')!);
    expect(fault('date')).toBe('Este campo é obrigatório.');
    field('date').click();
    await vi.waitFor(() => expect(field('date').value).toBe('05/03/2024'));
    expect(fault('date')).toBe('');
  });

  it.each([
    ['moves an earlier end to the new start', '', ['10/03/2024', '10/03/2024'], '2024/03/10'],
    ['keeps an end with locked limits', 'data-datepicker-lock-limits="true"', ['10/03/2024', '01/03/2024'], null],
    [
      'keeps an end with a locked minimum',
      'data-datepicker-lock-limits="min-date"',
      ['10/03/2024', '01/03/2024'],
      null,
    ],
    [
      'moves an end with a locked maximum',
      'data-datepicker-lock-limits="max-date"',
      ['10/03/2024', '10/03/2024'],
      '2024/03/10',
    ],
  ])('%s', async (_what, attributes, texts, bound) => {
    const { engine } = formEngine({ platform: 'android' });
    const { root, field, group: groupIn, texts: textsIn } = page(range('', attributes));
    engine.setup(root);
    await engine.util__datepicker_selectDate(groupIn('endDate'), field('endDate'), dayjs('2024-03-01'));
    await engine.util__datepicker_selectDate(groupIn('startDate'), field('startDate'), dayjs('2024-03-10'));
    expect(textsIn('startDate', 'endDate')).toEqual(texts);
    expect(groupIn('endDate').getAttribute('data-min-date')).toBe(bound);
  });

  it.each([
    ['05/03/2024', ''],
    ['04/03/2024', 'A data mínima aceita é 05/03/2024'],
    ['01/04/2024', 'A data máxima aceita é 31/03/2024'],
    ['31/02/2024', 'O formato de data informado é inválido.'],
  ])('the typed date %s gets the message %j', async (text, message) => {
    const { engine } = formEngine();
    const bounds = 'data-min-date="2024/03/05" data-max-date="2024/03/31"';
    const { root, enter, fault } = page(form(group('date', `data-type="datepicker" ${bounds}`)));
    engine.setup(root);
    enter('date', text);
    await engine.action__validateForm(root.querySelector('form')!);
    expect(fault('date')).toBe(message);
  });

  it('reads dates typed in a browser, even over a date set before', async () => {
    const { engine } = formEngine();
    const { root, enter, field, group: groupIn } = page(range('data-date-format="DD [de] MMMM [de] YYYY"'));
    engine.setup(root);
    const values = async () => {
      const record = (await engine.action__gatherFormData(root.querySelector('form')!)) as Record<string, dayjs.Dayjs>;
      return [record['startDate'], record['endDate']].map((date) => date.isValid() && date.format('YYYY-MM-DD HH:mm'));
    };
    await engine.util__datepicker_selectDate(groupIn('startDate'), field('startDate'), dayjs('2024-03-10'));
    expect(await values()).toEqual(['2024-03-10 00:00', false]);
    enter('startDate', '11032024');
    enter('endDate', '31022024');
    expect(await values()).toEqual(['2024-03-11 00:00', false]);
  });
});
