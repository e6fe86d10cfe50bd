import { after, beforeEach } from 'node:test';
import type { SampleName } from '../account/sample-members.ts';
import { startSandbox } from '../sandbox.ts';

export interface Answer {
  status: number;
  // Tests read any field of any answer.
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  body: any;
  headers: Headers;
}

interface Options {
  token?: string;
  headers?: Record<string, string>;
  body?: unknown;
}

/** A sandbox of its own for a test file, afresh before each test, and a way to talk to it as the app does. */
export async function testSandbox() {
  const sandbox = await startSandbox({ port: 0, quiet: true });
  beforeEach(() => sandbox.reset());
  after(() => sandbox.close());

  /** `ask('POST /api/v1/sessions', { body })` */
  async function ask(request: string, { token, headers = {}, body }: Options = {}): Promise<Answer> {
    const [method, path] = request.split(' ');
    const response = await fetch(sandbox.url + path, {
      method,
      headers: {
        ...(body instanceof FormData ? {} : { 'content-type': 'application/json' }),
        ...(token ? { authorization: `Token token=${token}` } : {}),
        ...headers,
      },
      body: body === undefined || body instanceof FormData ? body : JSON.stringify(body),
    });
    const text = await response.text();
    const isJson = response.headers.get('content-type')?.includes('json');
    return { status: response.status, body: isJson ? JSON.parse(text) : text, headers: response.headers };
  }

  const logIn = (name: SampleName, password = sandbox.members[name].password) => {
    const { airline, username } = sandbox.members[name];
    const body = { airline, employee_number: username, password, remember_me: '1' };
    return ask('POST /api/v1/sessions', { body });
  };

  return { sandbox, ask, logIn };
}
