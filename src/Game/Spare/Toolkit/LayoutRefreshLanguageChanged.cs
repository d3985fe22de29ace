using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Lays its node out anew when the texts in it have changed their language.</summary>
public class LayoutRefreshLanguageChanged : OrvaneSceneObject
{
    protected override void OnEnabled()
    {
        Terms.LanguageChanged += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => Terms.LanguageChanged -= Refresh;

    private void Refresh() => Async.RunAfterFrame(() =>
    {
        if (Node.Rectangle is { } rectangle) Layouts.Rebuild(rectangle);
    });
}

/// <summary>Localises a text anew each time that it appears.</summary>
public class LocalizationObjectRefreshOnEnable : OrvaneSceneObject
{
    [Field] private LocalisedLabel? localizeComp;

    protected override void OnEnabled()
    {
        if (localizeComp == null) localizeComp = Get<LocalisedLabel>();
        if (localizeComp != null) localizeComp.Localise();
    }
}
