import { MapItem } from './map.model';

/** A dot, unless there is something to show. Text goes in as text: markup in a price or a name never runs. */
export function markerElement(
  item: MapItem,
  content?: string | HTMLElement | null,
  canBeTapped = false,
): HTMLElement {
  const element = document.createElement(content && canBeTapped ? 'button' : 'div');
  if (!content) {
    element.className = 'hotel-dot-marker';
    return element;
  }
  const label = document.createElement('span');
  label.append(content);
  element.append(label);
  element.className = 'hotels marker ion-text-center';
  if (canBeTapped) {
    element.setAttribute('aria-label', [label.textContent, item.name].filter(Boolean).join(', '));
  }
  return element;
}
