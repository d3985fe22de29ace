using System.Numerics;
using Orvane.BusinessLogic;

namespace Orvane.ArtScene.ExpBonus;

public static class ViewFactory
{
    public static AViewController CreateController(ExpBonusRewardConfig config, ExpBonusEnabler enabler, ExpBonusExtender extender, IClock clock)
    {
        enabler.Initialize(isIconInVideoVariant: config.BehaviourType == BehaviourType.RewardedOnly);
        extender.Initialize(clock);
        if (!Enum.IsDefined(config.BehaviourType)) OVL.Fatal(new ArgumentOutOfRangeException(nameof(BehaviourType), config.BehaviourType, null));
        return config.BehaviourType switch
        {
            BehaviourType.Basic => new ViewControllerBasic(config, enabler, extender, clock),
            BehaviourType.RewardedOnly => new ViewControllerRewardedOnly(config, enabler, extender, clock),
            BehaviourType.FirstPopupAdFree => new ViewControllerFirstPopupAdFree(config, enabler, extender, clock),
            _ => new ViewControllerDummy(config, enabler, extender, clock),
        };
    }
}

/// <summary>A tap claims the bonus, and a popup offers to extend it.</summary>
public sealed class ViewControllerBasic : AViewController
{
    public ViewControllerBasic(ExpBonusRewardConfig config, ExpBonusEnabler enabler, ExpBonusExtender extender, IClock clock)
        : base(config, enabler, extender, clock) => enabler.OnClaimed += CreateHandler(() =>
    {
        CallOnClaimed();
        extender.ShowView();
        Async.Run(() => DisplayTimer(PopupType.ExpBonusBasic));
        AnalyticsLogger.LogFirstPopupEvent();
    });
}

/// <summary>A tap opens a popup, and only its video claims the bonus.</summary>
public sealed class ViewControllerRewardedOnly : AViewController
{
    public ViewControllerRewardedOnly(ExpBonusRewardConfig config, ExpBonusEnabler enabler, ExpBonusExtender extender, IClock clock)
        : base(config, enabler, extender, clock) => enabler.OnClaimed += CreateHandler(() =>
    {
        Async.Run(ShowFirstPopup);
        AnalyticsLogger.LogFirstPopupEvent();
    });

    private Task ShowFirstPopup() => Display<ExpBonusPopupWithReward>(PopupType.ExpBonusRewardOnly, popup =>
    {
        popup.OnDeclined += CreateHandler(CallDeclined);
        popup.OnExtended += CreateHandler(() =>
        {
            CallOnClaimed();
            ExpBonusExtender.ShowView();
            popup.ClosePopup();
        });
    });
}

/// <summary>A tap claims the bonus, and the first popup asks for nothing.</summary>
public sealed class ViewControllerFirstPopupAdFree : AViewController
{
    public ViewControllerFirstPopupAdFree(ExpBonusRewardConfig config, ExpBonusEnabler enabler, ExpBonusExtender extender, IClock clock)
        : base(config, enabler, extender, clock) => enabler.OnClaimed += CreateHandler(() =>
    {
        CallOnClaimed();
        Async.Run(() => Display<ExpBonusPopupAdFree>(PopupType.ExpBonusAdFree, popup => popup.OnFinished += CreateHandler(extender.ShowView)));
        AnalyticsLogger.LogFirstPopupEvent();
    });
}

/// <summary>Shows nothing.</summary>
public sealed class ViewControllerDummy(ExpBonusRewardConfig config, ExpBonusEnabler enabler, ExpBonusExtender extender, IClock clock)
    : AViewController(config, enabler, extender, clock)
{
    public override void RestoreView(bool isEnabledOnStart, DateTime endDate) { }
    public override void StartView(Vector2 touchPosition) { }
}
