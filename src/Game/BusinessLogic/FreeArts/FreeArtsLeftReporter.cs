using Orvane.Content;
using Orvane.Engine;

namespace Orvane.BusinessLogic;

/// <summary>Reports how many open arts the player has hardly begun, whenever that number has changed.</summary>
public interface IFreeArtsLeftReporter : IDisposable
{
    [LogEvent("PlayerProgress", "AvailablePicturesLeft", ["availableCount"])]
    OrvaneEventSource<int> AvailablePicturesLeft { get; set; }

    void Report();
}

/// <inheritdoc cref="IFreeArtsLeftReporter"/>
[AutoRegisterUseCase]
public sealed class FreeArtsLeftReporter : OrvaneUseCase, IFreeArtsLeftReporter
{
    private const string LastReportedKey = "LastAvailablePicturesReported_KEY";
    private const float HardlyBegun = 0.05f;

    [Inject] private readonly IUserState userState = null!;

    public OrvaneEventSource<int> AvailablePicturesLeft { get; set; } = new();

    public void Report()
    {
        var count = userState.PlayableContent.MainContent.AllItems.ThatAreAvailable().ThatAreReleased().Count(art => art.NormalizedProgress() < HardlyBegun);
        if (count == Preferences.GetInt(LastReportedKey, -1)) return;

        Preferences.SetInt(LastReportedKey, count);
        AvailablePicturesLeft.Invoke(count);
    }
}
