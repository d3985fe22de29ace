/*
 * Shows an address in a sheet, either as readable text or as a copy on the clipboard. Show sends
 * mail addresses straight to HandOver and has Load fetch the rest. Load looks for a heading and
 * body in the answer, which ReadBody turns into text with bold marks and line breaks; an answer
 * without them ends in HandOver too.
 */
using System.Text.RegularExpressions;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Platform;

/// <summary>Reads one of the makers' pages to players whose computer has no browser. Of any other address they get a copy.</summary>
public sealed partial class WebPage : Behaviour
{
    [Field] private Text title = null!;
    [Field] private Text text = null!;

    public static void Show(Uri address)
    {
        var page = PhoneSheet.Show<WebPage>("Prefabs/Phone/Page");
        if (address.Scheme == Uri.UriSchemeMailto) page.HandOver($"{address.UserInfo}@{address.Host}");
        else _ = page.Load(address.AbsoluteUri);
    }

    /// <summary>
    /// The title stops at the first closing h1, while the body runs on to the last closing main;
    /// Singleline lets both span lines.
    /// </summary>
    [GeneratedRegex("<h1>(?<title>.*?)</h1>(?<body>.*)</main>", RegexOptions.Singleline)]
    private static partial Regex Content { get; }

    /// <summary>All marks that a text does not know.</summary>
    [GeneratedRegex("<(?!/?b>)[^>]*>")]
    private static partial Regex OtherMarks { get; }

    [GeneratedRegex(@"\s+")]
    private static partial Regex Space { get; }

    private static string ReadBody(string html)
    {
        // White space is collapsed first, or the line breaks put in here would be lost again.
        // "<h2>A</h2> <p>B</p>" becomes "<b>A</b>\nB" in the end.
        var text = Space.Replace(html, " ").Replace("<h2>", "<b>").Replace("</h2>", "</b>\n").Replace("</p>", "\n\n").Replace("<br>", "\n")
            .Replace("<code>", "<b>").Replace("</code>", "</b>");
        // Entities are decoded after the marks are removed, so an escaped "&lt;i&gt;" stays as
        // visible text.
        return System.Net.WebUtility.HtmlDecode(OtherMarks.Replace(text, "")).Replace("\n ", "\n").Trim();
    }

    private async Task Load(string address)
    {
        var answer = await new WebRequest(address) { Headers = [new("Accept-Language", Terms.Language)] }.Send();
        // The player may have closed the sheet during the request.
        if (this == null) return;

        var page = Content.Match(answer.Text);
        if (page.Success) (title.Content, text.Content) = (System.Net.WebUtility.HtmlDecode(page.Groups["title"].Value), ReadBody(page.Groups["body"].Value));
        else HandOver(address);
    }

    private void HandOver(string address)
    {
        SystemActions.Clipboard = address;
        (title.Content, text.Content, text.Alignment) = (address, Terms.Translate("Phone/address_copied"), TextAlignment.Center);
    }
}
