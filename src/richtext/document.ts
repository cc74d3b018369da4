import { pageSource } from './page.source.ts';
import { pageStyle } from './pageStyle.ts';

/**
 * The page in a phone's web view. It may run only what is written here and load nothing at all. The number that tells
 * our script from others needn't be secret: text gets into the page as text, after everything here has been read.
 */
export const editorDocument = `<!doctype html>
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy"
  content="default-src 'none'; script-src 'nonce-page'; style-src 'nonce-page'; base-uri 'none'; form-action 'none'">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1">
<style nonce="page">
html,body{margin:0;background:transparent;font-family:system-ui,sans-serif;-webkit-text-size-adjust:none}
${pageStyle}</style>
<div id="text" class="rich-text" dir="auto"></div>
<script nonce="page">
${pageSource}
const tell = (message) => ReactNativeWebView.postMessage(JSON.stringify(message));
const text = document.getElementById('text');
const receive = openPage(text, tell);
new ResizeObserver(() => tell({ type: 'height', height: Math.ceil(text.getBoundingClientRect().height) + 32 })).observe(text);
</script>`;
