import assert from 'node:assert/strict';
import { test } from 'node:test';
import { oddBodies } from './server/faults.ts';
import { testSandbox } from './testing/client.ts';

const { sandbox, ask, logIn } = await testSandbox();

test('answers are slow, failing, odd or missing on request, for as many times as planned', async () => {
  sandbox.nextAnswer('GET /airlines', { status: 503, times: 2 });
  assert.equal((await ask('DELETE /airlines')).status, 404);
  assert.deepEqual(
    [(await ask('GET /airlines?a=1')).status, (await ask('GET /airlines')).status],
    [503, 503],
  );
  assert.equal((await ask('GET /airlines')).status, 200);

  sandbox.nextAnswer('/api/*/countries.json', { delay: 60, body: [{ name: 'Nowhere' }] });
  const start = performance.now();
  assert.deepEqual((await ask('GET /api/v1/countries.json')).body, [{ name: 'Nowhere' }]);
  assert.ok(performance.now() - start >= 55);

  const order: string[] = [];
  const after = ask('GET /airlines').then(() => order.push('airlines'));
  sandbox.nextAnswer('/api/*/countries.json', { after });
  await ask('GET /api/v1/countries.json').then(() => order.push('countries'));
  assert.deepEqual(order, ['airlines', 'countries']);

  sandbox.nextAnswer('*', { unreachable: true });
  await assert.rejects(ask('GET /airlines'), /fetch failed/);
  assert.equal((await ask('GET /airlines')).status, 200);

  for (const [name, body] of Object.entries(oddBodies)) {
    sandbox.nextAnswer('GET /airlines', { body, times: Infinity });
    const answers = [await ask('GET /airlines'), await ask('GET /airlines')];
    assert.deepEqual(
      answers.map(({ status, body }) => [status, body]),
      [
        [200, body],
        [200, body],
      ],
      name,
    );
  }
  sandbox.answerAsUsual();
  assert.ok((await ask('GET /airlines')).body.length);
});

test('an answer gets lost after the work was done, or never comes', async () => {
  const token = (await logIn('ordinary')).body.access_token;
  const spend = (code = 'WELCOME25') => ask('POST /api/v1/credits_promotion_code', { token, body: { code } });
  sandbox.nextAnswer('*', { lost: true });
  await assert.rejects(spend(), /fetch failed/);
  assert.equal((await spend()).body.message, 'You have used this code already.');

  sandbox.nextAnswer('*', { gateway: true });
  assert.match((await spend('SUMMER10')).body, /504 Gateway Time/);
  assert.equal((await spend('SUMMER10')).body.message, 'You have used this code already.');

  sandbox.nextAnswer('*', { delay: Infinity });
  const waiting = fetch(`${sandbox.url}/airlines`, { signal: AbortSignal.timeout(60) });
  await assert.rejects(waiting, { name: 'TimeoutError' });
});

test('another origin may send the headers of the app, but not its marks for itself', async () => {
  const { status, headers } = await fetch(`${sandbox.url}/profile.json`, { method: 'OPTIONS' });
  const allowed = headers.get('access-control-allow-headers')?.split(', ') ?? [];
  assert.equal(status, 204);
  assert.equal(headers.get('access-control-allow-origin'), '*');
  assert.match(headers.get('access-control-allow-methods') ?? '', /PUT.*PATCH.*DELETE/);
  assert.ok(['x-remember-me-token', 'memberid'].every((name) => allowed.includes(name)));
  assert.ok(!allowed.some((name) => ['no-auth', 'cacheable', 'expirationtimecache'].includes(name)));
  for (const refused of ['GET /nothing', 'GET /api/v1/profile.json']) {
    assert.equal((await ask(refused)).headers.get('access-control-allow-origin'), '*', refused);
  }
});

test('what the app sends carries exactly the headers that belong to the request', async () => {
  const { access_token: token } = (await logIn('ordinary')).body;
  const origin = { origin: 'http://localhost:4200' };
  const ofApi = { ...origin, 'x-api-call-v2': 'true', 'x-app-name': 'ORVO Travel' };
  const cases: [
    request: string,
    token: string | undefined,
    headers: Record<string, string>,
    status: number,
  ][] = [
    ['GET /api/v1/profile.json', token, ofApi, 200],
    ['GET /api/v1/profile.json', token, origin, 400],
    ['GET /airports/location?latitude=1&longitude=1', undefined, ofApi, 401],
    ['GET /api/v1/countries.json', undefined, ofApi, 200],
    ['GET /airlines', undefined, origin, 200],
    ['GET /airlines', token, origin, 400],
    ['GET /airlines', undefined, ofApi, 400],
    ['GET /api/v1/sessions/show', token, { ...origin, 'x-api-call-v2': 'true' }, 200],
    ['POST /session/select_employee.json', token, ofApi, 400],
  ];
  for (const [request, token, headers, status] of cases) {
    const answer = await ask(request, { token, headers });
    assert.equal(answer.status, status, `${request} ${JSON.stringify(answer.body)}`);
  }
});

test('requests are logged, refused ones too, without card data', async () => {
  await ask('GET /api/v1/profile.json?a=1');
  await ask('POST /api/v1/sessions', { body: { airline: 'nv', payment: { cc_number: '4111', ccv: '123' } } });
  assert.deepEqual(
    sandbox.requests.map(({ method, path, query, body }) => ({ method, path, query: { ...query }, body })),
    [
      { method: 'GET', path: '/api/v1/profile.json', query: { a: '1' }, body: undefined },
      {
        method: 'POST',
        path: '/api/v1/sessions',
        query: {},
        body: { airline: 'nv', payment: { cc_number: '(card data)', ccv: '(card data)' } },
      },
    ],
  );
});

test('the outbox shows messages as they are, and opens their links in the app', async () => {
  const link = '/unlink_email?unlink_email=a%40b.test';
  sandbox.world.core.outbox.send({ kind: 'mail', to: 'ana', text: '<b>&', link });
  const { body: page } = await ask('GET /outbox');
  assert.ok(page.includes('&lt;b&gt;&amp;'));

  const opener = /"(\/outbox\/open[^"]+)"/.exec(page)?.[1];
  const open = () => fetch(sandbox.url + opener, { redirect: 'manual' });
  const { hostname, port } = new URL(sandbox.url);
  assert.equal((await open()).headers.get('location'), `http://${hostname}:${Number(port) - 100}`);

  const app = (await fetch(`${sandbox.url}/outbox/opened-links`)).body?.getReader();
  const received = async () => new TextDecoder().decode((await app?.read())?.value);
  assert.equal(await received(), `data: ${link}\n\n`, 'the app that was started');
  assert.equal((await open()).status, 200);
  assert.equal(await received(), `data: ${link}\n\n`, 'the app that runs');

  await app?.cancel();
  while ((await open()).status === 200);
});

test('a reset brings the first world back', async () => {
  const token = (await logIn('ordinary')).body.access_token;
  await ask('PUT /profile.json', { token, body: { currency: 'EUR' } });
  assert.equal((await logIn('ordinary')).body.member.currency, 'EUR');
  sandbox.reset();
  assert.equal((await ask('GET /api/v1/profile.json', { token })).status, 401);
  assert.equal((await logIn('ordinary')).body.member.currency, 'USD');
});
