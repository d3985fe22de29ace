using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>Whether the player is still to be shown how to play.</summary>
public interface ITutorialInfo : IDisposable
{
    bool ShouldShowTutorial();
}

/// <inheritdoc cref="ITutorialInfo"/>
[AutoRegisterUseCase]
public class TutorialInfo : OrvaneUseCase, ITutorialInfo
{
    [Inject] private readonly IUserState _userState = null!;

    public bool ShouldShowTutorial() => _userState.ExperienceProgression.PlayerLevel is { Level: 1, Experience: 0 };
}
