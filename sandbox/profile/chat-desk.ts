import { setTimeout } from 'node:timers/promises';

interface ChatMessage {
  name: string;
  email: string;
  text: string;
}

/** Milliseconds. Members may close the chat meanwhile. */
const TIME_TO_ANSWER = 3000;

/** Where the help desk's chat ends: somebody answers while it is open. */
export class ChatDesk {
  isOpen = true;
  readonly messages: ChatMessage[] = [];

  async answer(message: ChatMessage): Promise<string> {
    this.messages.push(message);
    await setTimeout(TIME_TO_ANSWER, undefined, { ref: false });
    return `Thank you, ${message.name.split(' ')[0]}. We are looking into “${message.text}”.`;
  }
}
