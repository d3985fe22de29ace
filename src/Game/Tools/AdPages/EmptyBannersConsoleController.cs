using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Tools;

/// <summary>Shows an empty banner of any height in the open picture, to see how the screen makes room.</summary>
public sealed class EmptyBannersConsoleController : OrvaneSceneObject
{
    private const int MIN_HEIGHT = 0;
    private const int MAX_HEIGHT = 1000;
    private const int UsualHeight = 20;

    [Field] private TextEntry heightValue = null!;
    [Field] private Text bannerPositionValue = null!;
    [Field] private Slider heightSlider = null!;

    private BannerPosition _bannerPosition = BannerPosition.Top;
    private int _bannerHeight;
    private FakeBannerSpawner? _fakeBannerSpawner;

    public void HeightValueChanged()
    {
        var height = Math.Clamp(heightValue.AsNumber() ?? UsualHeight, MIN_HEIGHT, MAX_HEIGHT);
        heightSlider.SetSilently(height);
        UpdateHeightValue(height);
    }

    public void UpdateHeightValue(float value) => heightValue.Show(_bannerHeight = (int)value);

    public void BannerPositionSwitch(float value)
    {
        _bannerPosition = value == 0 ? BannerPosition.Top : BannerPosition.Bottom;
        bannerPositionValue.Content = _bannerPosition.ToString();
    }

    public void ShowBanner() => FindSpawner()?.Spawn(_bannerPosition, _bannerHeight);

    public void HideBanner() => FindSpawner()?.Hide();

    private FakeBannerSpawner? FindSpawner() =>
        _fakeBannerSpawner != null ? _fakeBannerSpawner : _fakeBannerSpawner = Node.FindComponents<FakeBannerSpawner>().FirstOrDefault();
}
