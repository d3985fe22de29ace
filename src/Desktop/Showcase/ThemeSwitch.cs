using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Desktop.Showcase;

/// <summary>Changes between light and dark colours.</summary>
internal sealed class ThemeSwitch : Behaviour
{
    protected override void OnEnabled() => Get<Button>()!.Clicked.AddListener(Switch);
    protected override void OnDisabled() => Get<Button>()!.Clicked.RemoveListener(Switch);

    private static void Switch() => SystemEvents.TellDarkMode(!SystemEvents.IsDark);
}
