import { PageLeft, PageLife, PageVisit } from './page-life';

describe('PageLife', () => {
  async function ask(life: PageLife, heard: string[], name: string) {
    await life.here(Promise.resolve());
    heard.push(name);
  }
  const settle = () => new Promise((resolve) => setTimeout(resolve));

  it('delivers an answer once its page is on top, and never after the page is closed', async () => {
    const life = new PageLife();
    const heard: string[] = [];
    const [list, details] = [new PageVisit(), new PageVisit()];
    life.show(list);
    void ask(life, heard, 'list');
    life.show(details);
    void ask(life, heard, 'details');
    await settle();
    expect(heard).toEqual(['details']);
    const left = ask(life, heard, 'left details');
    life.show(list);
    await settle();
    expect(heard).toEqual(['details', 'list']);
    details.end();
    await expect(left).rejects.toThrow(PageLeft);
  });

  it('delivers answers for the whole session on any page, but not in another session', async () => {
    const life = new PageLife();
    const session = life.session;
    life.show(new PageVisit());
    await life.turnOf(session);
    life.endSession();
    await expect(life.turnOf(session)).rejects.toThrow(PageLeft);
  });
});
