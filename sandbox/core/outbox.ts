/** What somebody got by mail, SMS or push. */
export interface Message {
  kind: 'mail' | 'sms' | 'push';
  to: string;
  subject?: string;
  text: string;
  code?: string;
  /** Path and query on the web site, percent-encoded: "/password/edit?h=…". The app opens it. */
  link?: string;
  sent: Date;
}

export class Outbox {
  /** Oldest first. */
  readonly messages: Message[] = [];
  /** Is told of each message as it goes out. */
  announce?: (message: Message) => void;

  send(content: Omit<Message, 'sent'>): void {
    const message = { ...content, sent: new Date() };
    this.messages.push(message);
    this.announce?.(message);
  }

  /** Phones find the code behind "is", and by the last line the app that it is for. */
  sendSms(to: string, code: string, appHash: string): void {
    const lastLine = appHash.startsWith('@') ? `${appHash} #${code}` : appHash;
    this.send({ kind: 'sms', to, text: `Your ORVO Travel code is ${code}\n${lastLine}`, code });
  }
}
