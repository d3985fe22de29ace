/*
 * Keeps two alphas apart: that of the main group, which the popup skeletons fade, and that of the
 * background, which StepsBack lowers to leave room for dimmings above. While enabled, it is
 * entered in the PopupsGround among its parents, if there is one.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>The dimming behind a popup.</summary>
public sealed class PredefinedPopupBackgrounds : OrvaneSceneObject
{
    [Field] private Group mainUiGroup = null!;
    [Field] private PredefinedPopupBackground background = new();
    [Field] private Node? backButtonPrefab;
    private PopupsGround? ground;

    public Node? GetBackButtonPrefab() => backButtonPrefab;

    public Group GetMainUiGroup() => mainUiGroup;

    /// <summary>Leaves a part of the dimming to a popup above.</summary>
    public void SetShare(float share) => background.canvasGroup.Alpha = share;

    public void SetBackground() => background.canvasGroup.SetAlphaAndClickable(1);

    protected override void OnWake()
    {
        base.OnWake();
        mainUiGroup.SetAlphaAndClickable(0);
    }

    protected override void OnEnabled()
    {
        ground = Node.GetInParents<PopupsGround>();
        ground?.Add(this);
    }

    /// <summary>
    /// Uses the ground remembered on enabling, so the entry is taken from the list that got it.
    /// </summary>
    protected override void OnDisabled() => ground?.Remove(this);
}

public sealed class PredefinedPopupBackground
{
    [Field] public Group canvasGroup = null!;
}
