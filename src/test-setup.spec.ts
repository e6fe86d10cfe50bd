// Two tests that depend on their order: the first leaves a frame pending on a faked clock, the
// second needs real timers again.
describe('the clock that a test left faked', () => {
  const frame = () => new Promise(requestAnimationFrame);

  it('still owes the window a frame', () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    requestAnimationFrame(() => void frame());
  });

  it('has given it, and goes right again', async () => {
    await frame();
    expect(vi.isFakeTimers()).toBe(false);
  });
});
