using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

/// <summary>The words of a tile: the first line of a text in large, the rest below it. Neither reads markup, for names come from others.</summary>
public sealed class TileCaption : Behaviour
{
    private const string LineBreak = @"\n";

    [Field] private Text headline = null!;
    [Field] private Text detail = null!;

    /// <summary>Shows a translated text, with a name where the mark stands.</summary>
    public void Show(string text, string name, string mark = "{0}")
    {
        var lines = text.Split(LineBreak, 2);
        headline.Content = lines[0].Replace(mark, name, StringComparison.Ordinal);
        detail.Content = lines.Length > 1 ? lines[1].Replace(mark, name, StringComparison.Ordinal) : "";
    }
}
