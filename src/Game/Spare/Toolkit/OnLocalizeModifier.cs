/*
 * Switches a node's font size, position or size with the language. On waking, the generic base
 * finds the text and its label, has the subclass record the present look as the default, and
 * listens to the label's Localised event. Each such event picks the modifier for the current
 * language and passes it to the subclass's Apply. Without a label on the node nothing is ever
 * applied automatically.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

public abstract class OnLocalizeModifierBase : OrvaneSceneObject;

/// <summary>Fits its node to the language: after each localisation of its text it applies what is set for that language.</summary>
public abstract class OnLocalizeModifier<T> : OnLocalizeModifierBase where T : LocalizeModifierBase
{
    [Field] private List<T> modifiers = [];
    private T defaultModifier = null!;

    protected Text? TargetText { get; private set; }

    protected LocalisedLabel? TargetLocalizeComp { get; private set; }

    /// <summary>
    /// The first match wins if a language is listed twice, and a language that is not listed gets
    /// the default.
    /// </summary>
    public virtual void ApplyLocalizationModifier() =>
        Apply(modifiers.Find(modifier => modifier.CountryCode == Terms.Language) ?? defaultModifier);

    /// <summary>The node as it was made.</summary>
    protected abstract T GetDefaultModifier();

    protected abstract void Apply(T modifier);

    protected override void OnWake()
    {
        base.OnWake();
        TargetText = Get<Text>();
        TargetLocalizeComp = Get<LocalisedLabel>();
        // Must come after TargetText is set, because the font size default reads it, and before
        // the first Apply, which would overwrite the values to be recorded.
        defaultModifier = GetDefaultModifier();
        if (TargetLocalizeComp == null) return;

        TargetLocalizeComp.Localised.AddListener(ApplyLocalizationModifier);
        // The text may have been put in before anybody listened.
        ApplyLocalizationModifier();
    }

    protected override void OnDestroyed()
    {
        // Mirrors OnWake, which added the listener only if there was a label.
        if (TargetLocalizeComp != null) TargetLocalizeComp.Localised.RemoveListener(ApplyLocalizationModifier);
        base.OnDestroyed();
    }
}

public class OnLocalizeFontSizeModifier : OnLocalizeModifier<LocalizeFontSizeModifier>
{
    /// <summary>
    /// These follow the size of the chosen modifier too, including the default, which is measured
    /// on this node's own text and not on theirs.
    /// </summary>
    [Field] private List<Text> otherTargets = [];

    protected override LocalizeFontSizeModifier GetDefaultModifier() => new() { fontSize = TargetText == null ? 0 : TargetText.FontSize };

    protected override void Apply(LocalizeFontSizeModifier modifier)
    {
        if (TargetText != null) TargetText.FontSize = modifier.fontSize;
        foreach (var text in otherTargets) text.FontSize = modifier.fontSize;
    }
}

public class OnLocalizePositionModifier : OnLocalizeModifier<LocalizePositionModifier>
{
    /// <summary>
    /// Points at this node's rectangle, whereas a listed modifier may name another one.
    /// </summary>
    protected override LocalizePositionModifier GetDefaultModifier() =>
        new() { target = Rectangle, anchoredPosition = Rectangle.AnchoredPosition };

    protected override void Apply(LocalizePositionModifier modifier)
    {
        // A modifier without a target moves nothing; it does not fall back to this node.
        if (modifier.target != null) modifier.target.AnchoredPosition = modifier.anchoredPosition;
    }
}

public class OnLocalizeSizeModifier : OnLocalizeModifier<LocalizeSizeModifier>
{
    protected override LocalizeSizeModifier GetDefaultModifier() => new() { target = Rectangle, size = Rectangle.SizeDelta };

    protected override void Apply(LocalizeSizeModifier modifier)
    {
        if (modifier.target != null) modifier.target.SizeDelta = modifier.size;
    }
}
