import { TestBed } from '@angular/core/testing';
import { DialogueService } from '@app/core/dialogues/dialogue.service';
import { CalendarController } from './calendar.controller';

it('opens the date picker under its title, and fails when nothing is picked', async () => {
  const open = vi.fn().mockResolvedValueOnce({ string: '2026-03-05' }).mockResolvedValueOnce(undefined);
  TestBed.configureTestingModule({ providers: [{ provide: DialogueService, useValue: { open } }] });
  const calendars = TestBed.inject(CalendarController);
  const picked = calendars.openCalendar({ title: 'Departure' }, { backdropDismiss: false });
  await expect(picked).resolves.toEqual({ string: '2026-03-05' });
  expect(open.mock.lastCall?.[1]).toMatchObject({
    heading: 'Departure',
    inputs: { options: { title: 'Departure', doneLabel: 'DONE' } },
    backdropDismiss: false,
  });
  await expect(calendars.openCalendar({})).rejects.toBe('cancelled');
});
