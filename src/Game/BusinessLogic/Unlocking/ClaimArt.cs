using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Gives an art to the player for good.</summary>
public interface IClaimArt : IDisposable
{
    void Claim(IPlayableContentItem item);
}

/// <inheritdoc cref="IClaimArt"/>
[AutoRegisterUseCase]
public class ClaimArt : OrvaneUseCase, IClaimArt
{
    public void Claim(IPlayableContentItem item)
    {
        GetDependency<IDataModify>().Give(item);
        OVL.Info("Item claimed: " + item.Id);
        GetDependency<IContentUnlockStateManager>().RefreshArt(item);
    }
}
