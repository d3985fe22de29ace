namespace Orvane.Toolkit;

/// <summary>Lets a button change between light and dark.</summary>
public sealed class ThemeChangerButton : OrvaneSceneObject
{
    [Inject] private readonly IThemesManager _themesManager = null!;

    public void ChangeColorStyle() => _themesManager.ForceMode(_themesManager.IsDarkMode ? ColorMode.Light : ColorMode.Dark);
}
