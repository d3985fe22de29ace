/*
 * Turns a marked text into styled runs in one pass. Read collects plain characters, and at each
 * mark that IsMark accepts it closes the run so far and lets Apply change the style for what
 * follows. IsMark checks whatever Apply later parses, so the two must be changed together. The
 * working lists are static and shared by all calls: a caller must be done with one result, or have
 * copied it, before the next Read, and calls must not overlap.
 */
using System.Globalization;
using System.Text;
using Orvane.Engine.Drawing;

namespace Orvane.Engine.Interface;

/// <summary>A run of text in one style; a sprite stands for itself.</summary>
internal readonly record struct TextSpan(string Text, bool IsBold, bool IsItalic, bool IsUnderlined, Color? Color, float Alpha, int Sprite = -1);

/// <summary>Reads marks such as &lt;b&gt; and &lt;color=#FF0000&gt;. What is no known mark is shown as it stands.</summary>
internal static class TextMarkup
{
    private static readonly List<TextSpan> Spans = [];
    private static readonly List<Color?> Colors = [];
    private static readonly StringBuilder Plain = new();

    /// <summary>The runs of the text; the list is used again by the next call.</summary>
    public static List<TextSpan> Read(string text, bool hasMarkup)
    {
        // Clearing empties the very list that the previous call returned.
        Spans.Clear();
        Colors.Clear();
        Plain.Clear();
        if (!hasMarkup || (!text.Contains('<') && !text.Contains('\\')))
        {
            // Without markup the two characters of a written line break stay as they are too. An
            // empty text gives no run.
            if (text.Length > 0) Spans.Add(new TextSpan(text, false, false, false, null, 1));
            return Spans;
        }

        // Counters rather than flags, so that nested marks close in pairs: in <b><b>x</b>y</b> the
        // y is still bold.
        var (bold, italic, underlined, alpha) = (0, 0, 0, 1f);
        for (var i = 0; i < text.Length; i++)
        {
            // Translations write a line break as two characters.
            if (text[i] == '\\' && i + 1 < text.Length && text[i + 1] == 'n')
            {
                Plain.Append('\n');
                i++;
                continue;
            }

            var end = text[i] == '<' ? text.IndexOf('>', i) : -1;
            // Only the '<' is shown when the mark is unknown, and the scan goes on right behind
            // it. In "a < b <i>c" the first '<' finds the far '>', fails as a mark, and the <i> is
            // still found later.
            if (end < 0 || !IsMark(text.AsSpan(i + 1, end - i - 1)))
            {
                Plain.Append(text[i]);
                continue;
            }

            // Must come before Apply, so that the text in front of the mark keeps the style it was
            // read with.
            Flush();
            Apply(text.AsSpan(i + 1, end - i - 1));
            i = end;
        }

        Flush();
        return Spans;

        void Flush()
        {
            // Marks that follow each other directly leave no empty run between them.
            if (Plain.Length == 0) return;

            Spans.Add(new TextSpan(Plain.ToString(), bold > 0, italic > 0, underlined > 0, Colors.Count == 0 ? null : Colors[^1], alpha));
            Plain.Clear();
        }

        void Apply(ReadOnlySpan<char> mark)
        {
            // Without a '=' the value is the whole mark.
            var value = ValueOf(mark);
            if (mark is "b") bold++;
            else if (mark is "/b") bold = Math.Max(0, bold - 1);
            else if (mark is "i") italic++;
            else if (mark is "/i") italic = Math.Max(0, italic - 1);
            else if (mark is "u") underlined++;
            else if (mark is "/u") underlined = Math.Max(0, underlined - 1);
            else if (mark is "br") Plain.Append('\n');
            else if (mark is "/color")
            {
                // A closing mark with no open colour does nothing.
                if (Colors.Count > 0) Colors.RemoveAt(Colors.Count - 1);
            }
            else if (mark.StartsWith("alpha")) alpha = byte.Parse(value[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture) / 255f;
            else if (mark.StartsWith("sprite")) Spans.Add(new TextSpan("\uFFFC", false, false, false, null, alpha, int.Parse(value, CultureInfo.InvariantCulture)));
            else
            {
                // IsMark has already parsed this colour, so the result needs no check. The colour
                // goes on a stack, and the closing mark brings back the one around it.
                Color.TryParse((mark[0] == '#' ? mark : value).ToString(), out var color);
                Colors.Add(color);
            }
        }
    }

    private static bool IsMark(ReadOnlySpan<char> mark)
    {
        if (mark is "b" or "/b" or "i" or "/i" or "u" or "/u" or "br" or "/color") return true;
        if (mark.IsEmpty) return false;
        if (mark[0] == '#') return Color.TryParse(mark.ToString(), out _);

        var value = ValueOf(mark);
        if (mark.StartsWith("color=")) return Color.TryParse(value.ToString(), out _);
        // The value is '#' and two hexadecimal digits: #80 is 128, which Apply turns into 128 /
        // 255, about 0.5. No closing mark exists for it; it holds until the next alpha mark.
        if (mark.StartsWith("alpha=")) return value.Length == 3 && value[0] == '#' && byte.TryParse(value[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out _);
        // NumberStyles.None refuses a sign, so a mark can't yield the -1 that stands for a run
        // without a sprite.
        return (mark.StartsWith("sprite=") || mark.StartsWith("sprite index=")) && int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out _);
    }

    private static ReadOnlySpan<char> ValueOf(ReadOnlySpan<char> mark) => mark[(mark.IndexOf('=') + 1)..].Trim("\" ");
}
