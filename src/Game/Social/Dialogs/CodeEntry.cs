using Orvane.Engine.Interface;

namespace Orvane.Social;

internal static class CodeEntry
{
    private const int LongestCode = 16;

    /// <summary>Who was sent a link pastes it whole, with the words around it: the entry keeps the code, which is the end of its path.</summary>
    public static void KeepOnlyCode(this TextEntry entry) => entry.Changed.AddListener(text =>
    {
        var code = text.Split('?', '#')[0].TrimEnd('/').Split('/')[^1];
        entry.Value = code[..Math.Min(code.Length, LongestCode)].ToUpperInvariant();
    });
}
