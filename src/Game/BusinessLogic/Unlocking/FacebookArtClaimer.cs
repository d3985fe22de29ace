using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>The art that a like in the social network opens.</summary>
public interface IClaimFacebookArt : IDisposable
{
    void Claim();
    bool IsClaimed { get; }
}

/// <inheritdoc cref="IClaimFacebookArt"/>
[AutoRegisterUseCase]
public class FacebookArtClaimer : OrvaneUseCase, IClaimFacebookArt
{
    public bool IsClaimed => GetDependency<IDataAccess>().WasFacebookPictureGranted;

    public void Claim() => GetDependency<IDataModify>().UnlockFacebookArt();
}
