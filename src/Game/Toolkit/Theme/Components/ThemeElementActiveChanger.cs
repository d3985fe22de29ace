using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Shows an object only in the dark, or only in the light.</summary>
public sealed class ThemeElementActiveChanger : OrvaneSceneObject
{
    [Field] private Node _controledObject = null!;
    [Field] private bool enableInDarkMode;
    [Inject] private readonly IThemesManager _themesManager = null!;

    protected override void OnStart()
    {
        _themesManager.OnDarkModeStateChanged.Join(CreateHandler<bool>(Apply));
        Apply(_themesManager.IsDarkMode);
    }

    private void Apply(bool isDarkMode) => _controledObject.SetActive(isDarkMode == enableInDarkMode);
}
