/*
 * Paints a list of images in one of two colours, chosen by a flag. Refresh stores the flag, asks
 * the matching StateColorContainer for its colour and sets it on each image. On waking, the object
 * subscribes to both theme events, whose handlers call Refresh again with the stored flag.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Configuration;

/// <summary>A colour of its own, or one of the theme.</summary>
public class StateColorContainer
{
    [Field] private bool useColorPlacement;
    [Field] private Color color = Color.White;
    [Field] private ColorPlacement colorPlacement;

    /// <summary>
    /// The theme is asked at each call and nothing is cached, so a repaint after a theme change
    /// gets the new colour.
    /// </summary>
    public Color GetColor() => useColorPlacement ? Orl.Get<IThemesManager>()!.GetColorByColorPlacement(colorPlacement) : color;
}

/// <summary>Images that show by their colour whether something is active.</summary>
public class ActiveInactiveImages : OrvaneSceneObject
{
    [Inject] private readonly IThemesManager _themesManager = null!;
    [Field] private List<Image> images = [];
    [Field] private StateColorContainer activeState = new();
    [Field] private StateColorContainer inactiveState = new();
    /// <summary>
    /// False until the first Refresh, so a theme event before it paints the inactive colour.
    /// </summary>
    private bool isActive;

    public void Refresh(bool newIsActive)
    {
        isActive = newIsActive;
        var color = (isActive ? activeState : inactiveState).GetColor();
        foreach (var image in images) image.Color = color;
    }

    protected override void OnWake()
    {
        base.OnWake();
        _themesManager.OnSubscribersThemeChanged += CreateHandler(() => Refresh(isActive));
        _themesManager.OnDarkModeStateChanged += CreateHandler<bool>(_ => Refresh(isActive));
    }
}
