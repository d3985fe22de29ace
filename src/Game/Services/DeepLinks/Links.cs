namespace Orvane.Services;

/// <summary>A link read as "scheme://message".</summary>
public sealed class Scheme : ILink
{
    public Scheme(string? scheme)
    {
        if (scheme is null) throw new ArgumentNullException(nameof(scheme), "scheme is null!");
        if (scheme.Length == 0) throw new ArgumentException("scheme is empty", nameof(scheme));

        var pieces = scheme.Split(Links.Separator, 3);
        (Full, Prefix, Message) = (scheme, pieces[0], pieces[1]);
    }

    public string Full { get; }
    public string Prefix { get; }
    public string? Message { get; }
}

/// <summary>A link read as "anything://host/message".</summary>
public sealed class UniversalLink : ILink
{
    public UniversalLink(string? link)
    {
        if (link is null) throw new ArgumentNullException(nameof(link), "link is null!");
        if (link.Length == 0) throw new ArgumentException("link is empty", nameof(link));

        var segments = link.Split(Links.Separator, 3)[1].Split('/', 2);
        (Full, Prefix, Message) = (link, segments[0], segments.ElementAtOrDefault(1));
    }

    public string Full { get; }
    public string Prefix { get; }
    public string? Message { get; }
}

public static class Links
{
    public const string Separator = "://";
    private const int LongestLogged = 200;

    /// <summary>What may be written down of a link: a sign-in brings its code in the query, and anybody can send anything.</summary>
    public static string ForLog(string? link)
    {
        var end = link.AsSpan().IndexOfAny('?', '#');
        return string.Concat((link ?? "").Take(end is < 0 or > LongestLogged ? LongestLogged : end).Where(letter => !char.IsControl(letter)));
    }
}
