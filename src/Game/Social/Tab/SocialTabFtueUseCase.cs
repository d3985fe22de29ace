namespace Orvane.Social;

/// <summary>The first visit of the friends' tab: who still has the default avatar is asked who they are.</summary>
public interface ISocialTabFtue : IDisposable
{
    bool ShouldRunFtue();
    Task RunFtue();
}

/// <inheritdoc cref="ISocialTabFtue"/>
[AutoRegisterUseCase]
public sealed class SocialTabFtueUseCase : OrvaneUseCase, ISocialTabFtue
{
    private const string FTUE_PREFS_KEY = "SOCIAL_TAB_FTUE_COMPLETED";

    [Inject] private readonly IPlayerProfile _playerProfile = null!;
    [Inject] private readonly ISocialAvatarsProvider _avatarsProvider = null!;
    private readonly PrefsValue<bool> _socialTabFtueCompleted = new(FTUE_PREFS_KEY, false);

    public bool ShouldRunFtue() => !_socialTabFtueCompleted.Value;

    public async Task RunFtue()
    {
        if (!ShouldRunFtue()) return;
        if (!_playerProfile.IsReady())
        {
            OVL.Info("Profile not ready, skipping FTUE");
            return;
        }

        _socialTabFtueCompleted.Value = true;
        if (_playerProfile.GetAvatarId() != _avatarsProvider.GetDefaultAvatarId())
        {
            OVL.Debug("Avatar already customized (" + _playerProfile.GetAvatarId() + "), skipping avatar selection");
            return;
        }

        OVL.Info("First time opening Social tab with default avatar, showing avatar selection");
        using var change = CreateUseCase<ISocialChangeProfile>();
        await Async.WaitFor(change.RunChangeProfile());
    }
}
