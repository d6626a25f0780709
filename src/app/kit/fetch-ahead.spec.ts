import { TestBed } from '@angular/core/testing';
import { Loading } from '@core/loading';
import { PageLife, PageVisit } from '@core/page-life';
import { fetchAhead, recordReads } from './fetch-ahead';

describe('fetchAhead', () => {
  const pages = { frame: vi.fn(), next: vi.fn(), other: vi.fn() };
  const screens = recordReads(pages);
  const calm = () => vi.advanceTimersByTimeAsync(2000);

  beforeEach(() => {
    vi.useFakeTimers();
    void screens.frame;
    TestBed.runInInjectionContext(fetchAhead);
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    vi.resetAllMocks();
  });

  function show() {
    void screens.next;
    TestBed.inject(PageLife).show(new PageVisit());
    TestBed.tick();
  }

  it('fetches the pages that the page on top leads to, each once and never while the customer is waiting', async () => {
    pages.next.mockRejectedValue(new Error('offline'));
    show();
    const done = TestBed.inject(Loading).open();
    TestBed.tick();
    await calm();
    expect(pages.next).not.toHaveBeenCalled();
    done();
    TestBed.tick();
    await calm();
    TestBed.inject(PageLife).show(new PageVisit());
    TestBed.tick();
    await calm();
    expect(pages.next).toHaveBeenCalledTimes(1);
    expect(pages.frame).not.toHaveBeenCalled();
    expect(pages.other).not.toHaveBeenCalled();
  });

  it('stops after the first page that cannot be fetched', async () => {
    pages.next.mockRejectedValue(new Error('offline'));
    void screens.other;
    show();
    await calm();
    expect(pages.next).toHaveBeenCalled();
    expect(pages.other).not.toHaveBeenCalled();
  });

  it('fetches nothing in data-saving mode', async () => {
    vi.stubGlobal('navigator', { onLine: true, connection: { saveData: true } });
    show();
    await calm();
    expect(pages.next).not.toHaveBeenCalled();
  });
});
