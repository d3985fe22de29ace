using System.Text.RegularExpressions;
using Orvane.Engine;

namespace Orvane.Platform;

/// <summary>
/// A shared text as it is true for others. Addresses of the game's own lead to a backend inside this program, which nobody
/// else can reach: codes are written out, a page becomes a file, and the rest is left out.
/// </summary>
/// <param name="Text">Without those addresses.</param>
/// <param name="Page">The address of the page that was shared.</param>
public sealed partial record SharedWords(string Text, string? Page)
{
    public static SharedWords Of(string text)
    {
        string? page = null;
        var words = Address().Replace(text, found =>
        {
            if (!Uri.TryCreate(found.Value, UriKind.Absolute, out var address) || !IsOwn(address)) return found.Value;

            switch (address.Segments)
            {
                case [_, "social/", var code]: return string.Format(Terms.Translate("Phone/friend_code"), code);
                case [_, "coupon/", var code]: return string.Format(Terms.Translate("Phone/coupon_code"), code, InstalledApp.Running.Name);
                case [_, "patterns/", _]: page = found.Value; break;
            }

            return "";
        });
        return new SharedWords(page is null ? words.Trim() : Terms.Translate("Phone/pattern"), page);
    }

    private static bool IsOwn(Uri address) =>
        address.IsLoopback || Network.Alias is var (name, own) && (address.Host.EndsWith(new Uri(name).Host, StringComparison.Ordinal) || address.Authority == new Uri(own).Authority);

    [GeneratedRegex(@"https?://\S+")]
    private static partial Regex Address();
}
