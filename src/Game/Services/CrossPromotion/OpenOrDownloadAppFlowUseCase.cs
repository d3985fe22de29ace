/*
 * Takes the player out to a sister game: `Run` announces the leave, asks whether that game is
 * installed, logs the answer, and only then opens the game or the store.
 */
using Orvane.BusinessLogic;

namespace Orvane.Services;

/// <summary>Opens a sister game, or its page in the store when it is not installed.</summary>
public interface IOpenOrDownloadAppFlowUseCase : IDisposable
{
    void Run(ApplicationInfoDto appInfo, string tabAction);
}

/// <inheritdoc cref="IOpenOrDownloadAppFlowUseCase"/>
[AutoRegisterUseCase]
public sealed class OpenOrDownloadAppFlowUseCase : OrvaneUseCase, IOpenOrDownloadAppFlowUseCase
{
    [Inject] private readonly IAppEntryManager appEntryManager = null!;
    [Inject] private readonly IAppOpener appOpener = null!;
    [Inject] private readonly IBetweenAppCommunication betweenAppCommunication = null!;
    [Inject] private readonly FinishArtPlacementConfig config;

    [LogEvent("RedirectToApp", "Used", ["gameplayType", "source"])]
    public OrvaneEventSource<string, string> OnFlowUsed { get; set; } = new();

    public void Run(ApplicationInfoDto appInfo, string tabAction)
    {
        appEntryManager.OnLeaveApp();
        // Kept in a variable so that the logged choice and the branch taken agree.
        var isInstalled = appOpener.IsAppInstalled(appInfo);
        // Logged before the jump, with an empty string for a missing bundle id.
        OnFlowUsed.Invoke(appInfo.BundleId ?? "", isInstalled ? "OpenApp" : "DownloadApp");
        // `tabAction` reaches only an installed game; the store gets the referrer source instead.
        if (isInstalled) betweenAppCommunication.OpenApp(appInfo, tabAction);
        else appOpener.OpenStore(appInfo, config.ReferrerSource);
    }
}
