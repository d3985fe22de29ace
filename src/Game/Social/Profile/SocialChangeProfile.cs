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
        using var names = CreateUseCase<IChangeProfileNameUseCase>();
        using var popup = CreateComponent<ISocialChangeProfileComponent>();
        var choice = popup.Controller;
        if (!await Async.WaitFor(choice.Run(names))) return;

        if (choice.SelectedAvatarId != _playerProfile.GetAvatarId()) _updatePlayerProfile.ChangeAvatar(choice.SelectedAvatarId);
        if (choice.SelectedName != _playerProfile.GetName()) names.ChangeName(choice.SelectedName);
    }
}
