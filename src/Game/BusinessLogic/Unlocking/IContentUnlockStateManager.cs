namespace Orvane.BusinessLogic.Unlocking;

/// <summary>Keeps which arts are open to the player.</summary>
public interface IContentUnlockStateManager
{
    void BeforeMainSceneBuild();
    void OnMainSceneBuild();
}
