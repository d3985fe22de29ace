namespace Orvane.Services;

/// <summary>The schemes, or the hosts, of the links that are meant for this application.</summary>
public readonly record struct ValidPrefixes(IReadOnlyList<string>? Value);

public interface ILinkValidator
{
    bool Validate(ILink? link, ValidPrefixes validPrefixes);
}

/// <summary>Accepts a link that has a known prefix and something to say.</summary>
public sealed class LinkValidator : ILinkValidator
{
    public bool Validate(ILink? link, ValidPrefixes validPrefixes)
    {
        if (link is null) return false;

        ArgumentNullException.ThrowIfNull(validPrefixes.Value);
        return link is { Prefix.Length: > 0, Message.Length: > 0 } && validPrefixes.Value.Contains(link.Prefix);
    }
}
