using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Lets developers tune the colours of an art's preview while they look at it.</summary>
public sealed class ArtColorsTuneUpView : OrvaneSceneObject
{
    private static readonly HSBCData Neutral = new();

    [Field] private Slider hue = null!;
    [Field] private Slider saturation = null!;
    [Field] private Slider brightness = null!;
    [Field] private Slider contrast = null!;
    [Field] private UIOnPressToggle toggle = null!;
    [Field] private Rectangle settings = null!;
    [Inject] private readonly ICoreTransactionsManager _coreTransactionsManager = null!;
    [Inject] private readonly IHSBCEffects _hsbcEffects = null!;

    private IUIArtTile _uiArtTile = null!;
    private IPlayableContentItem _artInfo = null!;
    private HSBCData _hsbcData = Neutral;

    public void Show(IUIArtTile tile)
    {
        settings.AnchoredPosition = Vector2.Zero;
        (_uiArtTile, _artInfo) = (tile, tile.ArtInfo);
        _hsbcData = _hsbcEffects.GetHSBCDataForArt(_artInfo.Id);
        RefreshSlidersValues();
    }

    public void OnHueChanged(float value) => Change(_hsbcData.ChangedHue(value));

    public void OnSaturationChanged(float value) => Change(_hsbcData.ChangedSaturation(value));

    public void OnBrightnessChanged(float value) => Change(_hsbcData.ChangedBrightness(value));

    public void OnContrastChanged(float value) => Change(_hsbcData.ChangedContrast(value));

    public void ResetHue() => OnHueChanged(Neutral.hue);

    public void ResetSaturation() => OnSaturationChanged(Neutral.saturation);

    public void ResetBrightness() => OnBrightnessChanged(Neutral.brightness);

    public void ResetContrast() => OnContrastChanged(Neutral.contrast);

    public void ResetToDefault() => Change(Neutral);

    public void OnEmptyButton() => SetCompletion(0);

    public void OnColoredButton() => SetCompletion(1);

    public void Save() => _hsbcEffects.SetHSBCDataForArt(_artInfo.Id, _hsbcData);

    public void OnDefaultShowToggleChanged(bool isOn) => ApplyChangesToMaterial(isOn ? Neutral : null);

    public void RefreshSlidersValues()
    {
        hue.SetSilently(_hsbcData.hue);
        saturation.SetSilently(_hsbcData.saturation);
        brightness.SetSilently(_hsbcData.brightness);
        contrast.SetSilently(_hsbcData.contrast);
    }

    public void ApplyChangesToMaterial(HSBCData? values = null)
    {
        if (_uiArtTile.Visuals.ArtTexture.LoadedTextureRawImage.SharedMaterial is not { } material) return;

        values ??= _hsbcData;
        material.SetFloat("_Hue", values.hue);
        material.SetFloat("_Brightness", values.brightness);
        material.SetFloat("_Contrast", values.contrast);
        material.SetFloat("_Saturation", values.saturation);
    }

    protected override void OnWake()
    {
        base.OnWake();
        toggle.OnChange += CreateHandler<bool>(OnDefaultShowToggleChanged);
        hue.Changed.AddListener(OnHueChanged);
        saturation.Changed.AddListener(OnSaturationChanged);
        brightness.Changed.AddListener(OnBrightnessChanged);
        contrast.Changed.AddListener(OnContrastChanged);
    }

    private void Change(HSBCData values)
    {
        _hsbcData = values;
        RefreshSlidersValues();
        ApplyChangesToMaterial();
    }

    private void SetCompletion(float completion)
    {
        _coreTransactionsManager.ChangePlayableItemCompletion(_artInfo, completion);
        _uiArtTile.Visuals.ArtTexture.ForceLoadTexture(() => ApplyChangesToMaterial());
    }
}
