/*
 * Shows two chosen preview sizes, one for arts and one for categories. Both live in the
 * preferences and not in this object, so the static properties work without the page being open.
 */
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>The page that tells in which size previews are fetched.</summary>
public sealed class DebugConsoleResolutionChooser : OrvaneSceneObject
{
    /// <summary>
    /// Takes the key from ArtPreviewDynamicData, so both names lead to the same stored value.
    /// </summary>
    private const string CHOSEN_RESOLUTION_ARTS_DEBUG_KEY_2 = ArtPreviewDynamicData.ChosenResolutionKey;
    /// <summary>
    /// The spelling is part of the stored data: another key would no longer find a size chosen
    /// before.
    /// </summary>
    private const string CHOSEN_RESOLUTION_CATEGORIES_DEBUG_KEY_2 = "CHOOSED_RESOLUTION_CATEGORIES_DEBUG_KEY_2";

    [Field] private Text currentResolutionArts = null!;
    [Field] private Text currentResolutionCategories = null!;

    public static int ChosenResolutionArtsDebug
    {
        get => Preferences.GetInt(CHOSEN_RESOLUTION_ARTS_DEBUG_KEY_2);
        set => Preferences.SetInt(CHOSEN_RESOLUTION_ARTS_DEBUG_KEY_2, value);
    }

    public static int ChosenResolutionCategoriesDebug
    {
        get => Preferences.GetInt(CHOSEN_RESOLUTION_CATEGORIES_DEBUG_KEY_2);
        set => Preferences.SetInt(CHOSEN_RESOLUTION_CATEGORIES_DEBUG_KEY_2, value);
    }

    /// <summary>
    /// The setters do not touch the labels, so call this after a change while the page is open.
    /// </summary>
    public void Refresh()
    {
        currentResolutionArts.Content = $"{ChosenResolutionArtsDebug}";
        currentResolutionCategories.Content = $"{ChosenResolutionCategoriesDebug}";
    }

    protected override void OnEnabled() => Refresh();
}
