/** Has the browser save a text as a file. */
export function saveText(text: string, name: string): Promise<void> {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob([text], { type: 'text/plain' }));
  link.download = `${name}.txt`;
  link.click();
  URL.revokeObjectURL(link.href);
  return Promise.resolve();
}

/** Prints a text of plain lines, on a page of its own. */
export function printText(title: string, text: string): Promise<void> {
  const frame = document.createElement('iframe');
  frame.style.display = 'none';
  document.body.append(frame);
  const page = frame.contentDocument!;
  const heading = page.createElement('h1');
  heading.textContent = title;
  const lines = page.createElement('pre');
  lines.textContent = text;
  lines.style.fontSize = '20px';
  page.body.append(heading, lines);
  frame.contentWindow!.onafterprint = () => frame.remove();
  frame.contentWindow!.print();
  return Promise.resolve();
}
