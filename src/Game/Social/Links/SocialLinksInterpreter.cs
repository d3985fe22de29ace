using Orvane.Services;

namespace Orvane.Social;

/// <summary>Offers the player whose link was opened as a friend. Links that come meanwhile are dropped.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
public sealed class SocialLinksInterpreter : CodeLinkInterpreter, IAutoRunUseCase
{
    private const string SOCIAL = "social";
    private const string SOCIAL_URL = "invite.orvanedale.example";

    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    private bool _isOfferDuringInterpretation;

    public static Optional<string> GetSocialLink(ILink link) => new(FindCode(link, SOCIAL_URL, SOCIAL));

    protected override void OnLinkArrived(ILink link)
    {
        if (!_isOfferDuringInterpretation && GetSocialLink(link).TryGetValue(out var code)) Async.Run(() => Introduce(code));
    }

    private async Task Introduce(string code)
    {
        _isOfferDuringInterpretation = true;
        try
        {
            // Whom a friend's link has brought here has no profile yet.
            await Async.WaitUntil(_playerProfile.IsReady);
            using var request = UsingObjectScope(CreateUseCase<IFriendRequestArrivedUseCase>);
            await Async.WaitFor(request.HandleFriendRequest(code));
            OVL.Info($"Social: {code} arrived");
        }
        finally
        {
            _isOfferDuringInterpretation = false;
        }
    }
}
