import { parseArgs } from 'node:util';
import { FRIENDS } from './core/airlines.ts';
import { startSandbox } from './sandbox.ts';

const { values } = parseArgs({ options: { port: { type: 'string', default: '4300' } } });
const { members } = await startSandbox({ port: Number(values.port) });

const rows = Object.values(members).map(({ airline, username, about }) => {
  const company = airline === FRIENDS.code ? 'Friends & Family' : airline;
  return `  ${company.padEnd(20)}${username.padEnd(24)}${about}`;
});
// No address of its own: there is one to open, that of the app.
console.log(`
Log in with the password ${members.ordinary.password} as

${rows.join('\n')}

Mails and SMS to members appear here.`);
