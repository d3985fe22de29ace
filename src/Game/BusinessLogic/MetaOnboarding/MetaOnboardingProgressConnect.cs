using Orvane.Content;

namespace Orvane.BusinessLogic;

public interface IMetaOnboardingProgressConnect
{
    void Run();
}

/// <summary>A new player finds no art locked behind a video, until one is begun. That one is the player's for good.</summary>
public interface IMetaOnboardingProvider
{
    bool IsOnboardingActive();
}

/// <inheritdoc cref="IMetaOnboardingProvider"/>
public class MetaOnboardingProgressConnect : OrvaneObject, IMetaOnboardingProgressConnect, IMetaOnboardingProvider
{
    private const int Undecided = 0;
    private const int Active = 1;
    private const int Over = 2;

    [Inject] private readonly IIsNewUserProvider _isNewUserProvider = null!;
    private readonly PrefsValue<int> _onboardingAvailable = new("onboardingMetaServiceOnboardingAvailable", Undecided);

    public MetaOnboardingProgressConnect(bool onboardingIsAvailable)
    {
        if (_onboardingAvailable.Value == Undecided)
            _onboardingAvailable.Value = _isNewUserProvider.IsNewUser && onboardingIsAvailable ? Active : Over;
    }

    public bool IsOnboardingActive() => _onboardingAvailable.Value == Active;

    public void Run()
    {
        if (IsOnboardingActive()) GetDependency<IUserState>().OnPlayableItemChanged += CreateHandler<IPlayableContentItem>(EndWithFirstArt);
    }

    private void EndWithFirstArt(IPlayableContentItem item)
    {
        if (!IsOnboardingActive() || item.CompletionStatus == PlayableItemCompletionStatus.NotStarted) return;

        using (var claimer = CreateUseCase<IClaimArt>()) claimer.Claim(item);
        _onboardingAvailable.Value = Over;
    }
}

[AutoRegister]
public class MetaOnboardingService : OrvaneService<MetaOnboardingProgressConnect>
{
    public override Type[] Interfaces { get; } = [typeof(IMetaOnboardingProgressConnect), typeof(IMetaOnboardingProvider)];

    protected override void OnStart() => Service = new MetaOnboardingProgressConnect(GetConfig<UnlockStateConfig>().FTUEIsAvailable);
}
