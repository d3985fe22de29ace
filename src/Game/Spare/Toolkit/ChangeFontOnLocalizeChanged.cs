/*
 * Compares the weight and slant of one text with those last seen, at each update, and copies them
 * to another text when they differ. With either text missing it does nothing.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Gives a text the typeface of another one, which follows the language.</summary>
public class ChangeFontOnLocalizeChanged : OrvaneSceneObject
{
    [Field] private Text? textWithLocalizedFont;
    [Field] private Text? textToChangeFont;
    private (int Weight, bool IsItalic)? observedFont;

    /// <summary>
    /// Forgetting the last font makes the next update copy it again, even if it hasn't changed.
    /// </summary>
    protected override void OnEnabled() => observedFont = null;

    protected override void OnUpdate()
    {
        if (textWithLocalizedFont == null || textToChangeFont == null) return;

        var font = (textWithLocalizedFont!.Weight, textWithLocalizedFont.IsItalic);
        if (font == observedFont) return;

        observedFont = font;
        (textToChangeFont!.Weight, textToChangeFont.IsItalic) = font;
    }
}
