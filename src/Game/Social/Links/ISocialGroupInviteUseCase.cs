namespace Orvane.Social;

/// <summary>Invites the player to the group in which a collection is given away.</summary>
public interface ISocialGroupInviteUseCase : IDisposable
{
    Task ShowInviteScreen(string collectionId);
}
