/*
 * Gathers level, experience, coins, meta game level and profile id, and sends them as one event as
 * soon as the use case is run. All the work is done synchronously, so the returned task is already
 * complete.
 */
using System.Globalization;
using Orvane.Content;
using Orvane.MultiMetaGame;
using Orvane.Social;

namespace Orvane.BusinessLogic;

/// <summary>Reports the player's basic numbers, once in a run.</summary>
[AutoRegisterUseCase(AutoStart.Enable)]
public sealed class AppStartUserInfoUseCase : OrvaneUseCase, IAutoRunUseCase
{
    [Inject] private readonly IUserState userState = null!;
    [Inject] private readonly IMultiMetaGame metaGame = null!;
    [Inject] private readonly IPlayerProfile socialProfile = null!;

    /// <summary>
    /// The names match the arguments by position. The first three are all int, so a swapped order
    /// would still compile and put the numbers under wrong names.
    /// </summary>
    [LogEvent("AppStartUserInfo", ["level", "exp", "coins", "multiMetaLevel", "multiMetaUserId"])]
    public OrvaneEventSource<int, int, int, string, string> OnAppStartUserInfoLoaded { get; set; } = new();

    public Task Run()
    {
        SendInfoAboutUserBasicData();
        return Task.CompletedTask;
    }

    private void SendInfoAboutUserBasicData()
    {
        var standing = userState.ExperienceProgression.PlayerLevel;
        // Needed only for this one reading, so it is disposed when the method ends.
        using var coins = CreateUseCase<ICoinAmount>();
        // A meta game that is not available, or a profile that is not ready, gives an empty text,
        // and the event is still sent.
        OnAppStartUserInfoLoaded.Invoke(
            standing.Level,
            standing.Experience,
            coins.Amount,
            metaGame.IsAvailable() ? metaGame.CurrentLevel.ToString(CultureInfo.InvariantCulture) : "",
            socialProfile.IsReady() ? socialProfile.GetProfileId() : "");
    }
}
