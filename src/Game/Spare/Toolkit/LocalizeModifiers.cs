/*
 * Holds the font size, position or size to use in one language, as plain data that the
 * OnLocalizeModifier components search and apply.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>The languages that a screen can treat apart.</summary>
public enum LanguageCode
{
    defaultCode = 0,
    en_GB = 1,
    pl = 2,
    ru = 3,
    es = 4,
    pt_BR = 5,
    en_US = 6,
    de = 7,
    it = 8,
    fr = 9,
}

/// <summary>What is different in one language.</summary>
public abstract class LocalizeModifierBase
{
    [Field] public LanguageCode countryCode;

    /// <summary>
    /// Built from the member's name, so en_GB gives "en-GB". It is compared with Terms.Language, so
    /// renaming a member changes the language it matches.
    /// </summary>
    public string CountryCode => countryCode.ToString().Replace('_', '-');
}

public class LocalizeFontSizeModifier : LocalizeModifierBase
{
    [Field] public float fontSize;
}

public class LocalizePositionModifier : LocalizeModifierBase
{
    [Field] public Rectangle? target;
    [Field] public Vector2 anchoredPosition;
}

public class LocalizeSizeModifier : LocalizeModifierBase
{
    [Field] public Rectangle? target;
    [Field] public Vector2 size;
}
