using Orvane.MultiMetaGame;

namespace Orvane.BusinessLogic;

public interface IForNewUserActions;

/// <summary>What is done at the start for a player who has just installed the game.</summary>
[AutoRegister(AutoStart.Enable)]
public sealed class ForNewUserActions : OrvaneObject, IForNewUserActions
{
    [Inject] private readonly IIsNewUserProvider isNewUserProvider = null!;
    [AutoDispose] private readonly IMultiMetaInstallBonusGranter installBonusGranter;

    public ForNewUserActions()
    {
        installBonusGranter = CreateUseCase<IMultiMetaInstallBonusGranter>();
        installBonusGranter.TryGrantInstallBonus(isNewUserProvider.IsNewUser);
    }
}
