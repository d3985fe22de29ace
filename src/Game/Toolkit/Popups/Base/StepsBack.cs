using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>
/// Beside a popup: takes it out of sight while a later one that has this, too, is open above it, for its edges would show
/// around that one. Together they dim the screen as one popup does.
/// </summary>
public sealed class StepsBack : OrvaneSceneObject
{
    private const float SecondsToFade = 0.15f;

    /// <summary>The newest comes last.</summary>
    private static readonly List<StepsBack> Pile = [];

    /// <summary>Not for what comes and goes by itself: the older ones would flicker.</summary>
    [Field] private bool sendsOthersBack = true;

    private UIPopup popup = null!;
    private Group group = null!;
    private PredefinedPopupBackgrounds? backgrounds;

    private bool IsBehind => Pile.FindLastIndex(static other => other.sendsOthersBack && !other.popup.IsClosing) > Pile.IndexOf(this);

    protected override void OnWake()
    {
        base.OnWake();
        popup = Get<UIPopup>()!;
        group = Node.GetOrAdd<Group>();
    }

    protected override void OnEnabled()
    {
        // A screen may show a popup's template as a part of itself.
        backgrounds = Node.GetInParents<PopupSkeleton>(includeInactive: true)?.Backgrounds;
        if (backgrounds != null) Pile.Add(this);
    }

    protected override void OnDisabled() => Pile.Remove(this);

    protected override void OnUpdate()
    {
        if (backgrounds == null) return;

        var dimmedAbove = 0f;
        for (var i = Pile.IndexOf(this) + 1; i < Pile.Count; i++) dimmedAbove = Math.Max(dimmedAbove, Pile[i].backgrounds!.GetMainUiGroup().Alpha);
        backgrounds.SetShare(1 - dimmedAbove);
        // A pile that closes at once shows nothing of itself on the way.
        if (popup.IsClosing) return;

        var step = GameTime.UnscaledDelta / SecondsToFade;
        group.Alpha = Math.Clamp(group.Alpha + (IsBehind ? -step : step), 0, 1);
        group.BlocksInput = group.Alpha > 0;
    }
}
