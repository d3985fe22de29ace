using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Services;

public interface IAdBreakPopupComponent : IAdBreakView;

public interface IAdBreakPopupController : IDisposable
{
    void Initialize(IAdBreakPopupView adBreakPopupView, int coinsCount, bool adsLimitInfoEnable, int alreadyWatchedAdsToday, int maxAdsPerDay);
    void UpdateBrake(int alreadyWatchedAdsToday);
    void DisableReward();
    void Close();
}

public interface IAdBreakPopupView
{
    Vector2 CoinsSpawnPosition { get; }

    void Close();
    void SetCoins(int coinRewardAmount);
    void ChangeAdsTodayLimitSectionState(bool isEnable);
    void SetAdsCountTodayInfo(int adsPerDay, int alreadyWatchedAdsToday, int adsToWatchYetToday);
    void HideRewardView();
    void SetFillOfAlreadyWatchedAdsTodaySlider(float fill, bool fillWithAnimation, float animationTimeSeconds, float animationDelaySeconds);
}

[AutoRegisterComponent]
public sealed class AdBreakPopupComponent : OrvaneComponent, IAdBreakPopupComponent
{
    [AutoDispose] private IAdBreakPopupController? _controller;
    private IAdBreakPopupView? view;
    private AdBreakConfig _adBreakConfig;

    public Vector2 CoinsSpawnPosition => view!.CoinsSpawnPosition;

    public async Task Show(int alreadyWatchedAdsToday, float progress)
    {
        _adBreakConfig = GetConfig<AdBreakConfig>();
        _controller = GetDependency<IControllersProvider>().Create<IAdBreakPopupController>();
        view = await GetDependency<IViewPopupProvider>().GetPopup<IAdBreakPopupView>() ?? throw new InvalidOperationException("The break has no popup.");
        // The break may have been closed while its popup was on its way.
        if (_controller is null)
        {
            view.Close();
            return;
        }

        _controller.Initialize(
            view, _adBreakConfig.CoinRewardAmount, _adBreakConfig.IsInterstitialsLimitActive, alreadyWatchedAdsToday, _adBreakConfig.InterstitialsLimitCount);
    }

    public void Update(int alreadyWatchedAdsToday) => _controller?.UpdateBrake(alreadyWatchedAdsToday);

    public void DisableReward() => _controller?.DisableReward();

    public void Close()
    {
        _controller?.Close();
        _controller?.Dispose();
        (_controller, view) = (null, null);
    }
}

[AutoRegisterController]
public sealed class AdBreakPopupController : OrvaneController, IAdBreakPopupController
{
    private IAdBreakPopupView? _adBreakPopupView;
    private int _maxAdsPerDay;

    public void Initialize(IAdBreakPopupView adBreakPopupView, int coinsCount, bool adsLimitInfoEnable, int alreadyWatchedAdsToday, int maxAdsPerDay)
    {
        _adBreakPopupView = adBreakPopupView;
        adBreakPopupView.SetCoins(coinsCount);
        adBreakPopupView.ChangeAdsTodayLimitSectionState(adsLimitInfoEnable);
        if (!adsLimitInfoEnable) return;

        _maxAdsPerDay = maxAdsPerDay;
        ShowCount(alreadyWatchedAdsToday, withAnimation: false, seconds: 1, delay: 0.5f);
    }

    public void UpdateBrake(int alreadyWatchedAdsToday) => ShowCount(alreadyWatchedAdsToday, withAnimation: true, seconds: 0.5f, delay: 0);

    public void DisableReward() => _adBreakPopupView?.HideRewardView();

    public void Close() => _adBreakPopupView?.Close();

    private void ShowCount(int watched, bool withAnimation, float seconds, float delay)
    {
        _adBreakPopupView?.SetAdsCountTodayInfo(_maxAdsPerDay, watched, _maxAdsPerDay - watched);
        _adBreakPopupView?.SetFillOfAlreadyWatchedAdsTodaySlider(watched / (float)_maxAdsPerDay, withAnimation, seconds, delay);
    }
}

/// <summary>Announces a break, with its coins and the breaks that are left today. It comes and goes by itself.</summary>
[AutoRegisterPopupView(nameof(PopupType.AdBreakPopup))]
public sealed class AdBreakPopup : UIPopupView, IAdBreakPopupView
{
    [Field] private Text _coinReward = null!;
    [Field] private Node _coinSpanwPoint = null!;
    [Field] private Node _adLimitSection = null!;
    [Field] private Node _coinImage = null!;
    [Field] private Image fillAdsLimit = null!;
    [Field] private Text fillText = null!;
    [Field] private LocalisedLabel _adBreakInfo = null!;
    [Field] private string _limitLocalizePlularKey = "";
    [Field] private string _limitLocalizeSingularKey = "";
    [Field] private string _congratulationLocalizeKey = "";

    public Vector2 CoinsSpawnPosition => _coinSpanwPoint.Position.AsVector2();

    public void Close() => UIPopup.ClosePopup();

    public void SetCoins(int coinRewardAmount) => _coinReward.Content = $"+ {coinRewardAmount}";

    public void ChangeAdsTodayLimitSectionState(bool isEnable) => _adLimitSection.SetActive(isEnable);

    public void SetAdsCountTodayInfo(int adsPerDay, int alreadyWatchedAdsToday, int adsToWatchYetToday)
    {
        fillText.Content = $"{alreadyWatchedAdsToday}/{adsPerDay}";
        _adBreakInfo.SetParameter("COUNT", $"{adsToWatchYetToday}");
        _adBreakInfo.Term = adsToWatchYetToday switch { 0 => _congratulationLocalizeKey, 1 => _limitLocalizeSingularKey, _ => _limitLocalizePlularKey };
    }

    public void HideRewardView() => _coinImage.SetActive(false);

    public void SetFillOfAlreadyWatchedAdsTodaySlider(float fill, bool fillWithAnimation, float animationTimeSeconds, float animationDelaySeconds)
    {
        if (fillWithAnimation) Async.RunAfterTime(() => fillAdsLimit.TweenFill(fill, animationTimeSeconds), animationDelaySeconds);
        else fillAdsLimit.FillAmount = fill;
    }
}
