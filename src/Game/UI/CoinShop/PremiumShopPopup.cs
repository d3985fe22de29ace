using System.Diagnostics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>The coin shop. It also tells how long the player had to wait for a film to be ready.</summary>
public sealed class PremiumShopPopup : UIPopup
{
    private const int CoinsForVideo = 10;

    [Field] private PremiumShopSpawner premiumShopSpawner = null!;
    [Field] private List<PremiumShopItemInfo> itemInfos = [];
    [Field] private LocalisedLabel text = null!;
    [Inject] private readonly IRewardedVideoDisplay _rewardedAds = null!;
    [Inject] private readonly IAdNotDisplayedInfo _adNotDisplayedInfo = null!;

    private readonly Stopwatch _stopwatch = new();
    private bool _wasSendEventAboutRewardedAdState;

    public void FillItemsWithRemoteData()
    {
        foreach (var info in itemInfos)
        {
            var isVideo = info.premiumShopItemType == PremiumShopItemType.VideoAd;
            if (!isVideo) OVL.Error("Not supported type!");
            info.SetData(isVideo ? CoinsForVideo : 0, bonus: 0);
        }
    }

    public void TellMissing(int coins)
    {
        text.Term = "CoinShop/missing";
        text.SetParameter("COUNT", $"{coins}");
    }

    public void StopStopwatchAndLogEventIfAdNotReadyYet()
    {
        if (!_wasSendEventAboutRewardedAdState)
            _adNotDisplayedInfo.TryLogEventAboutRewardedVideoIsNotReady(RewardedVideoAppContext.PremiumShop, _stopwatch.Elapsed.Seconds);
        _wasSendEventAboutRewardedAdState = true;
        _stopwatch.Stop();
    }

    protected override void Initialize()
    {
        FillItemsWithRemoteData();
        premiumShopSpawner.Spawn(itemInfos, StopStopwatchAndLogEventIfAdNotReadyYet, ClosePopup);
        PremiumCurrency.Shop.Open.LogEvent();
        _stopwatch.Restart();
        ReportIfReady();
    }

    protected override void OnUpdate() => ReportIfReady();

    protected override void OnBackButton() { }

    protected override void OnFullyClosed()
    {
        StopStopwatchAndLogEventIfAdNotReadyYet();
        PremiumCurrency.Shop.Close.LogEvent();
    }

    private void ReportIfReady()
    {
        if (!_stopwatch.IsRunning || !_rewardedAds.IsRewardedVideoReady()) return;

        _adNotDisplayedInfo.LogEventAboutRewardedVideoIsReady(RewardedVideoAppContext.PremiumShop, _stopwatch.Elapsed.Seconds);
        _wasSendEventAboutRewardedAdState = true;
        _stopwatch.Stop();
    }
}

public sealed class PremiumShopSpawner : OrvaneSceneObject
{
    [Field] private Node itemTemplate = null!;
    [Field] private Node waterfall = null!;

    /// <summary>For a shop with more items than fit.</summary>
    [Field] private ScrollView? scrollRect;

    private readonly List<Node> spawnedObjects = [];

    public void Spawn(IEnumerable<PremiumShopItemInfo> itemInfos, Action stopStopwatch, Action hideShop)
    {
        ClearSpawnedObjects();
        foreach (var info in itemInfos.Where(info => info.ammount > 0)) SpawnSingle(info, stopStopwatch, hideShop);
        scrollRect?.VerticalPosition = 0;
    }

    public void SpawnSingle(PremiumShopItemInfo info, Action stopStopwatch, Action hideShop)
    {
        spawnedObjects.Add(itemTemplate.Copy(waterfall));
        spawnedObjects[^1].Get<PremiumShopItem>()!.Initialize(info, stopStopwatch, hideShop);
    }

    public void ClearSpawnedObjects()
    {
        foreach (var item in spawnedObjects) item.SafeDestroy();
        spawnedObjects.Clear();
    }
}
