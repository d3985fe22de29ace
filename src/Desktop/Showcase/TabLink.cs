using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Desktop.Showcase;

/// <summary>Opens another page of the showcase, and shows which one is open.</summary>
internal sealed class TabLink : Behaviour
{
    [Field] private string scene = "Showcase";

    protected override void OnEnabled()
    {
        Get<Button>()!.Clicked.AddListener(Open);
        SystemEvents.DarkModeChanged += Show;
    }

    protected override void OnDisabled()
    {
        Get<Button>()!.Clicked.RemoveListener(Open);
        SystemEvents.DarkModeChanged -= Show;
    }

    protected override void OnStart() => Show(SystemEvents.IsDark);

    private void Show(bool isDark)
    {
        if (Node.Scene?.Name != scene) return;

        var accent = Theme.Get("TabNavigationButtonsHighlight");
        foreach (var graphic in Node.GetAllInChildren<Graphic>())
            if (graphic.Node != Node) graphic.Color = accent;
        Node.Find("Label")!.Get<Text>()!.Weight = 600;
        Node.Find("Icon")!.LocalScale = new System.Numerics.Vector3(1.15f);
    }

    private void Open()
    {
        if (Node.Scene is not { } open || open.Name == scene) return;

        Scenes.Load(scene);
        Scenes.Unload(open.Name);
    }
}
