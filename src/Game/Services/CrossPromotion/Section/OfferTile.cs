/*
 * Holds what the offer tiles have in common: pictures that arrive late, and a gradient that
 * follows dark mode. `SetLogo` is ready for use, while a derived tile gives `SetPicture` both the
 * picture and the way to display it. Both methods record the texture, and `OnDispose` destroys
 * what they recorded.
 */
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Services;

/// <summary>The logo of a sister game and one picture, each behind a placeholder until it has come. The tile owns both.</summary>
public abstract class OfferTile : OrvaneSceneObject
{
    [Field("logo")] private Image _sKULogo = null!;
    [Field] private Node _loadingPreview = null!;
    [Field] private Node _loadedPreview = null!;
    [Field] private Node _loadingLogoPreview = null!;
    [Field] private Node _loadedLogoPreview = null!;
    private Texture? _logoTexture;
    private Texture? _artTexture;

    public void SetLogo(Optional<Texture> logo)
    {
        // An empty result leaves the logo's placeholder as it is.
        if (!logo.TryGetValue(out var texture)) return;

        _sKULogo.Sprite = new Sprite(_logoTexture = texture);
        _loadedLogoPreview.SetActive(true);
        _loadingLogoPreview.SetActive(false);
    }

    protected void SetPicture(Optional<Texture> picture, Action<Texture> show)
    {
        if (!picture.TryGetValue(out var texture)) return;

        _loadedPreview.SetActive(true);
        _loadingPreview.SetActive(false);
        // The texture is stored before `show` runs, so it is destroyed on disposal even if
        // displaying it throws.
        show(_artTexture = texture);
    }

    protected override void OnDispose()
    {
        // Either may be null, as each picture arrives or fails by itself.
        if (_logoTexture != null) Destroy(_logoTexture);
        if (_artTexture != null) Destroy(_artTexture);
        base.OnDispose();
    }
}

/// <summary>A tile on a gradient that follows the theme.</summary>
public abstract class GradientOfferTile : OfferTile
{
    [Field] private Image _gradientImage = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;

    /// <summary>
    /// Needs a material on the gradient image, since the changer is built with its shader. Each
    /// call subscribes one more changer, so call it once per tile.
    /// </summary>
    protected void ShowGradient(GradientColors colors)
    {
        var changer = new GradientShaderColorChanger(colors, _gradientImage, _gradientImage.SharedMaterial!.Shader);
        // The event tells only of changes, so the current theme is applied here first.
        changer.ChangeGradientColor(_themesManager.IsDarkMode);
        _themesManager.OnDarkModeStateChanged += CreateHandler<bool>(changer.ChangeGradientColor);
    }
}
