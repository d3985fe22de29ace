using System.Numerics;
using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services.DeviceInfo;

namespace Orvane.UI;

/// <summary>Builds the main menu.</summary>
public sealed class UIMenuController : OrvaneSceneObject
{
    [Field] private MenuViewsLayoutAdjuster menuViewsLayoutAdjuster = null!;
    [Field] private UIMenuContentViewsManager menuContentViewsManager = null!;

    [AutoDispose] private MainScenePopupsController? _mainScenePopupsController;

    public async Task Initialize(IGameEventLauncherPopupUseCase gameEventLauncherPopup, IForceUpdate forceUpdate, IWhatIsNewInCouponsUseCase whatIsNewInCoupons)
    {
        Initialize();
        var stackedBackButton = GetDependency<StackedBackButton>();
        stackedBackButton.Initialize(nativeBackEnabled: true);
        menuViewsLayoutAdjuster.MoveHeaderDownIfNeeded();
        await menuContentViewsManager.Initialize();
        _mainScenePopupsController = new MainScenePopupsController(gameEventLauncherPopup, forceUpdate, whatIsNewInCoupons, stackedBackButton);
    }

    /// <summary>Shows what is to greet the player, one after the other.</summary>
    public void TryDisplayMainScenePopups() => Async.Run(_mainScenePopupsController!.TryDisplayPopupsAfterTime);
}

public sealed class MenuViewsLayoutAdjuster : OrvaneSceneObject
{
    [Field] private Rectangle contentHolder = null!;

    /// <summary>Makes room for the notch, at every call.</summary>
    public void MoveHeaderDownIfNeeded() => contentHolder.SizeDelta -= new Vector2(0, GetDependency<IDeviceHardwareInfo>().GetTopUnsafeAreaOffset());
}
