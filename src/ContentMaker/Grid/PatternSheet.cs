/*
 * Writes a pattern as an SVG chart followed by a table of its threads. Threads are numbered by
 * falling cell count, and this number ties everything together: it picks the sign, names the SVG
 * shape that the cells reuse, and orders the table. Bare cells are neither drawn nor counted.
 */
using System.Text;
using SkiaSharp;

namespace Orvane.ContentMaker.Grid;

/// <summary>A pattern for those who want to stitch it with a real needle: a chart with a sign in each cell, and its threads.</summary>
internal static class PatternSheet
{
    /// <summary>
    /// None of these signs needs escaping in HTML, and Write puts them in as they are.
    /// </summary>
    private const string Signs = "ABCDEFGHKLMNPRSTUVWXYZ23456789abdefghkmnqrty+=#%?*";

    /// <summary>As a piece of a web page.</summary>
    public static string Write(Pattern pattern)
    {
        var threads = pattern.Cells.Where(cell => cell != Pattern.Bare).CountBy(cell => cell).OrderByDescending(thread => thread.Value).ToList();
        var numbers = threads.Index().ToDictionary(thread => thread.Item.Key, thread => thread.Index);
        var page = new StringBuilder($"<p>{pattern.Width} × {pattern.Height}</p>");
        page.Append($"""<svg viewBox="0 0 {pattern.Width * 10} {pattern.Height * 10}" font-size="7" text-anchor="middle"><defs>""");
        foreach (var (color, number) in numbers)
        {
            page.Append($"""<g id="t{number}"><rect width="10" height="10" fill="{Hex(color)}" stroke="#0003" stroke-width=".5"/>""");
            page.Append($"""<text x="5" y="7.5" fill="{InkOn(color)}">{SignOf(number)}</text></g>""");
        }

        page.Append("</defs>");
        // Each thread's square is defined once and only placed here, which keeps a page of
        // thousands of cells small. Cell 67 of a pattern 65 wide lands at x 20, y 10.
        foreach (var (place, color) in pattern.Cells.Index().Where(cell => cell.Item != Pattern.Bare))
            page.Append($"""<use href="#t{numbers[color]}" x="{place % pattern.Width * 10}" y="{place / pattern.Width * 10}"/>""");

        page.Append("""</svg><table cellpadding="6">""");
        foreach (var (color, count) in threads)
        {
            page.Append($"""<tr><th width="24" style="background:{Hex(color)};color:{InkOn(color)}">{SignOf(numbers[color])}""");
            page.Append($"""<td>{Threads.NameOf(color)}<td align="right">{count}""");
        }

        return page.Append("</table>").ToString();
    }

    /// <summary>
    /// Signs repeat after 50 threads; PatternMaker merges to at most 30 colours, so its patterns
    /// give each thread a sign of its own.
    /// </summary>
    private static char SignOf(int number) => Signs[number % Signs.Length];

    private static string Hex(SKColor color) => $"#{(uint)color & 0xFFFFFF:X6}";

    private static string InkOn(SKColor color) => Lab.Of(color).Lightness > 60 ? "black" : "white";
}
