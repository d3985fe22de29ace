using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>Lays a group out anew when its texts have changed their language.</summary>
public abstract class LayoutRefresher : OrvaneSceneObject
{
    public abstract void Refresh();

    protected void Rebuild()
    {
        if (Node.Rectangle is { } rectangle) Layouts.Rebuild(rectangle);
    }

    protected override void OnStart() => Refresh();

    protected override void OnEnabled()
    {
        Terms.LanguageChanged += RefreshAfterFrame;
        Refresh();
    }

    protected override void OnDisabled() => Terms.LanguageChanged -= RefreshAfterFrame;

    private void RefreshAfterFrame() => Async.RunAfterFrame(Refresh);
}

public sealed class VerticalLayoutRefresher : LayoutRefresher
{
    public override void Refresh() => Rebuild();
}
