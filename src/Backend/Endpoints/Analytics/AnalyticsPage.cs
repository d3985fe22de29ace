/*
 * Builds the page as a single string: Write fills the frame and calls Row for each event, and Row
 * parses the stored JSON and hands each parameter to Value. Texts from events and from the query
 * are HTML-encoded on their way in.
 */
using System.Text.Json.Nodes;
using static System.Net.WebUtility;

namespace Orvane.Backend;

/// <summary>The events as a table for a browser.</summary>
internal static class AnalyticsPage
{
    private const int LongestOpenValue = 300;

    /// <summary>
    /// Row leaves these members out of the last column. Any other member of an event counts as a
    /// parameter and shows up there by itself.
    /// </summary>
    private static readonly string[] Envelope =
        ["category", "action", "label", "eventNumberFromAppStart", "eventNumberFromAppInstall", "eventTime", "eventLocalTime", "timeFromAppStart"];

    /// <summary>
    /// The two dollar signs let the single braces of the CSS stand as text. The hidden field sends
    /// the key along with a new filter; without it the next request would be answered with 401.
    /// </summary>
    public static string Write(IReadOnlyList<StoredEvent> events, string key, string filter) => $$"""
        <!doctype html>
        <html lang="en">
        <title>Orvane events</title>
        <style>
          :root { color-scheme: light dark; font: 14px/1.5 system-ui, sans-serif; }
          body { margin: 24px; }
          table { border-collapse: collapse; width: 100%; margin-top: 16px; }
          th, td { padding: 4px 16px 4px 0; text-align: left; vertical-align: top; border-bottom: 1px solid #8884; white-space: nowrap; }
          td:last-child { white-space: normal; overflow-wrap: anywhere; }
          details { display: inline; }
          i { font-style: normal; opacity: .6; }
        </style>
        <h1>Events</h1>
        <form>
          <input type="hidden" name="key" value="{{HtmlEncode(key)}}">
          <input name="filter" value="{{HtmlEncode(filter)}}" placeholder="Any word of a name or a value" size="40" autofocus>
          <button>Filter</button> <i>{{events.Count}} shown, newest first. They never leave this machine.</i>
        </form>
        <table>
        <tr><th>Time (UTC)<th>Game<th>No.<th>Event<th>Parameters
        {{string.Concat(events.Select(Row))}}</table>
        """;

    private static string Value(string text) =>
        text.Length <= LongestOpenValue ? HtmlEncode(text) : $"<details><summary>{text.Length} characters</summary>{HtmlEncode(text)}</details>";

    private static string Row(StoredEvent stored)
    {
        // Cuts the fraction and what follows: 10:20:30.125Z becomes 10:20:30, but a time without a
        // fraction keeps its Z.
        var time = stored.Time.Split('.')[0].Replace('T', ' ');
        var parameters = JsonNode.Parse(stored.Json)!.AsObject()
            .Where(pair => !Envelope.Contains(pair.Key))
            .Select(pair => $"<i>{HtmlEncode(pair.Key)}</i> {Value($"{pair.Value}")}");
        // Only the last part of a dotted game id is shown, so "com.example.puzzle" reads "puzzle".
        return $"<tr><td>{HtmlEncode(time)}<td title=\"{HtmlEncode(stored.User)}\">{HtmlEncode(stored.Game.Split('.')[^1])}<td>{stored.Number}"
            + $"<td>{HtmlEncode(stored.Name)}<td>{string.Join(" &nbsp; ", parameters)}\n";
    }
}
