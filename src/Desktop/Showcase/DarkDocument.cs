using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Desktop.Showcase;

/// <summary>Tells the styles of its document whether the colours are dark.</summary>
internal sealed class DarkDocument : Behaviour
{
    protected override void OnEnabled()
    {
        SystemEvents.DarkModeChanged += Show;
        Show(SystemEvents.IsDark);
    }

    protected override void OnDisabled() => SystemEvents.DarkModeChanged -= Show;

    private void Show(bool isDark)
    {
        if (Get<Document>()!.Root is not { } root) return;

        if (isDark) root.AddClass("theme-dark");
        else root.RemoveClass("theme-dark");
    }
}
