using Orvane.BusinessLogic;
using Orvane.Social;

namespace Orvane.UI;

/// <summary>Builds the main menu.</summary>
public abstract class UIMenuController : OrvaneSceneObject
{
    public abstract void Initialize(
        IGameEventLauncherPopupUseCase? gameEventLauncherPopup, IForceUpdate? forceUpdate, IWhatIsNewInCouponsUseCase? whatIsNewInCoupons);

    /// <summary>Shows what is to greet the player, one after the other.</summary>
    public abstract void TryDisplayMainScenePopups();
}
