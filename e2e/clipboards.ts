/** What other programs put on the clipboard, as they write it, and the lines that are to come of it. */
export const clipboards: { from: string; html: string; lines: string[] }[] = [
  {
    from: 'a word processor',
    html: `<html xmlns:o="urn:schemas-microsoft-com:office:office" xmlns:w="urn:schemas-microsoft-com:office:word"
xmlns="http://www.w3.org/TR/REC-html40">

<head>
<meta http-equiv=Content-Type content="text/html; charset=utf-8">
<style>
<!--
 /* Style Definitions */
 p.MsoNormal, li.MsoNormal, div.MsoNormal
	{mso-style-unhide:no;
	margin:0cm;
	font-size:12.0pt;
	font-family:"Calibri",sans-serif;}
h1
	{mso-style-priority:9;
	font-size:16.0pt;
	font-weight:normal;}
@page WordSection1
	{size:595.3pt 841.9pt;}
-->
</style>
</head>

<body lang=EN-GB style='tab-interval:36.0pt;word-wrap:break-word'>
<!--StartFragment-->

<h1>The lake<o:p></o:p></h1>

<p class=MsoNormal>We <b>all <i>swam</i></b> in
the <span class=SpellE>Mondsee</span>.<o:p></o:p></p>

<p class=MsoNormal><o:p>&nbsp;</o:p></p>

<p class=MsoListParagraphCxSpFirst style='text-indent:-18.0pt;mso-list:l0 level1 lfo1'><![if !supportLists]><span
style='font-family:Symbol;mso-fareast-font-family:Symbol'><span style='mso-list:
Ignore'>·<span style='font:7.0pt "Times New Roman"'>&nbsp;&nbsp;&nbsp;&nbsp;
</span></span></span><![endif]>Tent<o:p></o:p></p>

<p class=MsoListParagraphCxSpMiddle style='margin-left:72.0pt;mso-add-space:
auto;text-indent:-18.0pt;mso-list:l0 level2 lfo1'><![if !supportLists]><span
style='font-family:"Courier New"'><span style='mso-list:Ignore'>o<span
style='font:7.0pt "Times New Roman"'>&nbsp;&nbsp; </span></span></span><![endif]>Pegs<o:p></o:p></p>

<p class=MsoListParagraphCxSpLast style='text-indent:-18.0pt;mso-list:l0 level1 lfo1'><![if !supportLists]><span
style='font-family:Symbol'><span style='mso-list:Ignore'>·<span
style='font:7.0pt "Times New Roman"'>&nbsp; </span></span></span><![endif]>Rope<o:p></o:p></p>

<p class=MsoNormal>Then:<o:p></o:p></p>

<p class=MsoListParagraph style='text-indent:-18.0pt;mso-list:l1 level1 lfo2'><!--[if !supportLists]--><span
style='mso-list:Ignore'>1.<span style='font:7.0pt "Times New Roman"'>&nbsp;&nbsp;&nbsp; </span></span><!--[endif]-->Home<o:p></o:p></p>

<!--EndFragment-->
</body>

</html>`,
    lines: ['h1 The lake', ' We *all **swam* in the Mondsee.', ' ', '• Tent', ' ◦ Pegs', '• Rope', ' Then:', '1. Home'],
  },
  {
    from: 'an online document',
    html: `<meta charset='utf-8'><meta charset="utf-8"><b style="font-weight:normal;" id="docs-internal-guid-5d1c"><h1 dir="ltr" style="line-height:1.38;margin-top:20pt;margin-bottom:6pt;"><span style="font-size:20pt;font-family:Arial,sans-serif;color:#000000;font-weight:400;font-style:normal;text-decoration:none;white-space:pre;white-space:pre-wrap;">The lake</span></h1><p dir="ltr" style="line-height:1.38;"><span style="font-weight:400;font-style:normal;text-decoration:none;white-space:pre-wrap;">We </span><span style="font-weight:700;font-style:normal;text-decoration:none;white-space:pre-wrap;">all</span><span style="font-weight:400;white-space:pre-wrap;"> swam.</span></p><br /><ul style="margin-top:0;margin-bottom:0;padding-inline-start:48px;"><li dir="ltr" style="list-style-type:disc;white-space:pre;" aria-level="1"><p dir="ltr" role="presentation"><span style="white-space:pre-wrap;">Tent</span></p></li><ul style="margin-top:0;"><li dir="ltr" style="list-style-type:circle;white-space:pre;" aria-level="2"><p dir="ltr" role="presentation"><span>Pegs</span></p></li></ul></ul><ul style="margin-top:0;"><li dir="ltr" role="checkbox" aria-checked="true" style="list-style-type:none;" aria-level="1"><img src="data:image/png;base64,iVBORw0KGgo=" width="17px" alt="checked" role="presentation" /><p dir="ltr" role="presentation" style="display:inline-block;"><span>Towels</span></p></li></ul></b><br class="Apple-interchange-newline">`,
    lines: ['h1 The lake', ' We *all* swam.', ' ', '• Tent', ' ◦ Pegs', '☑ Towels'],
  },
  {
    from: 'the notes of a Mac',
    html: `<!DOCTYPE html PUBLIC "-//W3C//DTD HTML 4.01//EN" "http://www.w3.org/TR/html4/strict.dtd">
<html>
<head>
<meta http-equiv="Content-Type" content="text/html; charset=UTF-8">
<meta http-equiv="Content-Style-Type" content="text/css">
<title></title>
<meta name="Generator" content="Cocoa HTML Writer">
<style type="text/css">
p.p1 {margin: 0.0px 0.0px 0.0px 0.0px; font: 13.0px 'Helvetica Neue'}
li.li1 {margin: 0.0px 0.0px 0.0px 0.0px; font: 13.0px 'Helvetica Neue'}
span.s1 {font: bold 13.0px 'Helvetica Neue'}
ul.ul1 {list-style-type: disc}
</style>
</head>
<body>
<p class="p1">We <span class="s1">all</span><span class="Apple-converted-space"> </span>swam.</p>
<p class="p1"><br></p>
<ul class="ul1">
<li class="li1">Tent</li>
<li class="li1">Rope</li>
</ul>
</body>
</html>`,
    lines: [' We *all* swam.', ' ', '• Tent', '• Rope'],
  },
  {
    from: 'a web page with a table',
    html: `<meta charset='utf-8'><h2 style="box-sizing: border-box; font-weight: 700; color: rgb(33, 37, 41); white-space: normal;">Camp food</h2><table style="border-collapse: collapse;"><thead><tr>
<th style="padding: 8px;">Food</th>
<th>Amount</th></tr></thead><tbody><tr><td>
  <p>Rice</p>
</td><td><b>2</b> kg</td></tr></tbody></table><p onclick="x()">More at
  <a href="https://food.example/">the <b>shop</b></a><a href="javascript:x()">!</a><img src="x" onerror="y()"></p><script>z()</script>`,
    lines: ['h2 Camp food', ' Food | Amount', ' Rice | *2* kg', ' More at the *shop*!'],
  },
  {
    from: 'a mail that a table gives its columns',
    html: `<table width="100%"><tbody><tr><td><table><tr><td><h3>Hello</h3><p>How are you?</p></td></tr></table></td></tr><tr><td><div>Bye</div></td></tr></tbody></table>`,
    lines: ['h3 Hello', ' How are you?', ' Bye'],
  },
];
