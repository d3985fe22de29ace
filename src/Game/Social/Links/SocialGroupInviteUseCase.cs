using Orvane.Engine;
using Orvane.UI;

namespace Orvane.Social;

/// <summary>Invites the player to the group in which a collection is given away.</summary>
public interface ISocialGroupInviteUseCase : IDisposable
{
    Task ShowInviteScreen(string collectionId);
}

/// <inheritdoc cref="ISocialGroupInviteUseCase"/>
[AutoRegisterUseCase]
public sealed class SocialGroupInviteUseCase : OrvaneUseCase, ISocialGroupInviteUseCase
{
    private readonly SocialLinksUrlsDefinition _urlsDefinition = Assets.Need<SocialLinksUrlsDefinition>("DBs/SocialLinksUrlsDefinition");

    public async Task ShowInviteScreen(string collectionId)
    {
        using var invitation = CreateComponent<ISocialGroupInviteComponent>();
        invitation.Controller.OnSocialGroupJoinRequested += CreateHandler(Join);
        await Async.WaitFor(invitation.Controller.DisplayInviteScreen(collectionId));
        OVL.Info("SocialGroupInvite Closed");
    }

    private void Join()
    {
        OVL.Info("Social group join requested");
        var group = _urlsDefinition.LinksDefinition.Find(static link => link.socialLinkType == SocialLinkType.FacebookGroup && link.game == Device.Game);
        // The link to a coupon opens the game that it belongs to, and that one runs already.
        if (group is not null) SystemEvents.TellLink(group.url);
        else OVL.Warning("Facebook link not found in SocialLinksUrlsDefinition");
    }
}
