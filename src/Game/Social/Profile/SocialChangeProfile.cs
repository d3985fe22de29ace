namespace Orvane.Social;

public interface ISocialChangeProfile : IDisposable
{
    /// <summary>Asks the player for a name and an avatar, and takes what they confirm.</summary>
    Task RunChangeProfile();
}

[AutoRegisterUseCase]
[LogModule("SocialChangeProfile")]
public sealed class SocialChangeProfile : OrvaneUseCase, ISocialChangeProfile
{
    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly IUpdatePlayerProfile _updatePlayerProfile = null!;

    public async Task RunChangeProfile()
    {
        // Another of the games may change them meanwhile, and must not be overruled by what the player has left alone here.
        var (name, avatar) = (_playerProfile.GetName(), _playerProfile.GetAvatarId());
        using var names = CreateUseCase<IChangeProfileNameUseCase>();
        using var popup = CreateComponent<ISocialChangeProfileComponent>();
        var choice = popup.Controller;
        if (!await Async.WaitFor(choice.Run(names))) return;

        if (choice.SelectedAvatarId != avatar) _updatePlayerProfile.ChangeAvatar(choice.SelectedAvatarId);
        if (choice.SelectedName != name) names.ChangeName(choice.SelectedName);
    }
}
