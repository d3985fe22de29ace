using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

/// <summary>The words of a tile: the first line of a text in large, the rest below it. Neither reads markup, for names come from others.</summary>
public sealed class TileCaption : Behaviour
{
    private const string LineBreak = @"\n";

    [Field] private Text headline = null!;
    [Field] private Text detail = null!;

    private Action? say;

    /// <summary>Shows a text in the player's language, with a name where the mark stands.</summary>
    /// <param name="term">The text.</param>
    /// <param name="name">Asked for again when the language changes.</param>
    /// <param name="mark">The place of the name.</param>
    public void Show(string term, Func<string> name, string mark = "{0}")
    {
        say = () => Say(Terms.Translate(term), name(), mark);
        say();
    }

    protected override void OnEnabled()
    {
        Terms.LanguageChanged += Repeat;
        Repeat();
    }

    protected override void OnDisabled() => Terms.LanguageChanged -= Repeat;

    private void Repeat() => say?.Invoke();

    private void Say(string text, string name, string mark)
    {
        var lines = text.Split(LineBreak, 2);
        headline.Content = lines[0].Replace(mark, name, StringComparison.Ordinal);
        detail.Content = lines.Length > 1 ? lines[1].Replace(mark, name, StringComparison.Ordinal) : "";
    }
}
