using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Tools;

/// <summary>Steers the banners of the next picture: how they refresh, where they come from, whether they come at all.</summary>
public sealed class DebugBannerModeChange : OrvaneSceneObject
{
    private const int MIN_REFRESH = 0;
    private const int MAX_REFRESH = 500;
    private const int UsualRefresh = 20;

    private static readonly (string Text, Color Color)[] WaterfallStates =
        [("Waterfall Default", ConsoleColors.Green), ("Waterfall Enabled", ConsoleColors.Blue), ("Waterfall Disabled", ConsoleColors.Red)];

    [Field] private TextEntry heightValue = null!;
    [Field] private Slider heightSlider = null!;
    [Field] private Text _buttonText = null!;
    [Field] private Text _waterfallButtonText = null!;
    [Field] private Text _changeConfigButton = null!;
    [Field] private TextEntry _configText = null!;
    [Field] private Text? _bannersDisabledButtonText;

    private int _currentMode = (int)BannerRefreshMode.Default;

    private static DebugBannerInfo Info => DebugBannerInfo.Instance!;

    private BannerServices Banners => (BannerServices)GetDependency<IBannerService>();

    public void OnBannerModeChange()
    {
        _currentMode = (_currentMode + 1) % Enum.GetValues<BannerRefreshMode>().Length;
        ApplyMode();
    }

    public void OnWaterfallButtonClick()
    {
        Info.BannerWaterfallEnabled = (Info.BannerWaterfallEnabled + 1) % WaterfallStates.Length;
        ShowWaterfall();
    }

    public void OnWaterfallChangeConfigButton()
    {
        Info.UseDebugConfig = !Info.UseDebugConfig;
        (_changeConfigButton.Content, _changeConfigButton.Color) =
            Info.UseDebugConfig ? ("Use Debug Config", ConsoleColors.Blue) : ("Use RV Config", ConsoleColors.Green);
    }

    public void OnConfigValueChanged() => Info.DebugConfig = _configText.Value;

    public void OnBannersDisabledToggle()
    {
        Banners.SetBannersDisabled(!Banners.BannersDisabled);
        ShowSwitch();
    }

    public void RefreshValueChanged()
    {
        var seconds = Math.Clamp(heightValue.AsNumber() ?? UsualRefresh, MIN_REFRESH, MAX_REFRESH);
        heightSlider.SetSilently(seconds);
        UpdateRefreshValue(seconds);
    }

    public void UpdateRefreshValue(float value) => heightValue.Show(Info.BannerRefreshDebugTime = (int)value);

    protected override void OnEnabled()
    {
        ApplyMode();
        ShowWaterfall();
        ShowSwitch();
    }

    private void ApplyMode()
    {
        Info.BannerRefreshMode = (BannerRefreshMode)_currentMode;
        _buttonText.Content = Info.BannerRefreshMode.ToString();
    }

    private void ShowWaterfall() => (_waterfallButtonText.Content, _waterfallButtonText.Color) = WaterfallStates[Info.BannerWaterfallEnabled];

    private void ShowSwitch()
    {
        if (_bannersDisabledButtonText == null) return;

        _bannersDisabledButtonText.Content = Banners.BannersDisabled ? "Banners: OFF" : "Banners: ON";
        _bannersDisabledButtonText.Color = ConsoleColors.Of(!Banners.BannersDisabled);
    }
}
