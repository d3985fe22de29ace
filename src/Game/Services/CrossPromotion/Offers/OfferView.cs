using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Services;

/// <summary>What every tile of the home tab has. Disposing removes it; its pictures stay the controller's.</summary>
public interface IOfferView : IDisposable
{
    OrvaneEventSource OnActionButtonClicked { get; set; }
    void SetActionTerm(string term);

    /// <param name="text">Its term, or the name itself.</param>
    void SetAppName(string text);

    void SetDescriptionTerm(string term);
}

/// <summary>A tile with a tilted picture on a gradient, and the game's icon.</summary>
public interface ITiltedOfferView : IOfferView
{
    void Init();
    void SetIconTexture(Optional<Texture> icon);
    void SetColorGradient(GradientColors colors);
}

/// <inheritdoc cref="IOfferView"/>
public abstract class OfferView : OrvaneSceneObject, IOfferView
{
    [Field] private LocalisedLabel _decriptionText = null!;
    [Field] private LocalisedLabel _downloadText = null!;
    [Field] private LocalisedLabel _appNameText = null!;
    [Field] private Node _loadingPreview = null!;
    [Field] private Node _loadedPreview = null!;

    public OrvaneEventSource OnActionButtonClicked { get; set; } = new();

    public virtual void SetActionTerm(string term) => _downloadText.Term = term;

    public void SetAppName(string text) => _appNameText.Term = text;

    public void SetDescriptionTerm(string term) => _decriptionText.Term = term;

    void IDisposable.Dispose()
    {
        // With its node only a tile ends that was seen.
        Dispose();
        if (this != null) Destroy(Node);
    }

    /// <summary>Without a picture the placeholder stays.</summary>
    protected void ShowPicture(RawImage image, Optional<Texture> picture)
    {
        if (!picture.TryGetValue(out var texture)) return;

        image.Texture = texture;
        ShowLoaded();
    }

    protected void ShowLoaded()
    {
        _loadedPreview.SetActive(true);
        _loadingPreview.SetActive(false);
    }

    protected void Tilt(float degrees) => _loadedPreview.LocalAngles = _loadingPreview.LocalAngles = new Vector3(0, 0, degrees);
}

/// <inheritdoc cref="ITiltedOfferView"/>
public abstract class TiltedOfferView : OfferView, ITiltedOfferView
{
    private const float TiltDegrees = 9;

    [Field] private RawImage _iconImage = null!;
    [Field] private Node _loadingIconPreview = null!;
    [Field] private Node _loadedIconPreview = null!;
    [Field] private Image _gradientImage = null!;
    [Inject] private readonly IThemesManager _themesManager = null!;
    private Shader? _gradientShader;
    private GradientShaderColorChanger? _gradient;

    public void Init()
    {
        // The offers may come while their tab is hidden.
        Initialize();
        _themesManager.OnDarkModeStateChanged += CreateHandler<bool>(isDark => _gradient?.ChangeGradientColor(isDark));
        Tilt(Chance.Shared.IsHeads() ? TiltDegrees : -TiltDegrees);
    }

    public void SetIconTexture(Optional<Texture> icon)
    {
        if (!icon.TryGetValue(out var texture)) return;

        _iconImage.Texture = texture;
        _loadedIconPreview.SetActive(true);
        _loadingIconPreview.SetActive(false);
    }

    public void SetColorGradient(GradientColors colors)
    {
        _gradientShader ??= _gradientImage.SharedMaterial!.Shader;
        _gradient = new GradientShaderColorChanger(colors, _gradientImage, _gradientShader);
        _gradient.ChangeGradientColor(_themesManager.IsDarkMode);
    }

    protected override void OnDispose()
    {
        if (_gradient is not null) Destroy(_gradientImage.SharedMaterial);
        base.OnDispose();
    }
}
