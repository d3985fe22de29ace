using Orvane.Engine.Interface;

namespace Orvane.Social;

internal static class CodeEntry
{
    private const int LongestCode = 16;

    /// <summary>
    /// Who was sent a code or a link pastes the whole message. The entry keeps the code: it ends the link's path, or else the message.
    /// </summary>
    public static void KeepOnlyCode(this TextEntry entry) => entry.Changed.AddListener(text =>
    {
        var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        var path = (words.LastOrDefault(static word => word.Contains('/')) ?? words.LastOrDefault(""))!.Split('?', '#')[0].Split('/');
        // A link that is typed letter by letter begins anew at each slash; a pasted one may end in one.
        var code = path is [_, .., var last, ""] ? last : path[^1];
        entry.Value = code[..Math.Min(code.Length, LongestCode)].ToUpperInvariant();
    });
}
