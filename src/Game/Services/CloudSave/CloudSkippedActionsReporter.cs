using Orvane.BusinessLogic;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Services;

/// <summary>Reports why the record was not saved or loaded, and tells the player when the reason is an outdated game.</summary>
public interface ICloudSkippedActionsReporter : IDisposable
{
    [LogEvent("Cloud", "Save", "Skipped", ["reason"])]
    OrvaneEventSource<string> OnCloudSaveSkipped { get; set; }

    [LogEvent("Cloud", "Load", "Skipped", ["reason"])]
    OrvaneEventSource<string> OnCloudLoadSkipped { get; set; }

    [LogEvent("IncompatibleFormatVersion", "Show")]
    OrvaneEventSource OnIncompatibleFormatVersionInfoShown { get; set; }

    void StartReporting();
}

/// <inheritdoc cref="ICloudSkippedActionsReporter"/>
[AutoRegisterUseCase]
public class CloudSkippedActionsReporter : OrvaneUseCase, ICloudSkippedActionsReporter
{
    [Inject] private readonly ICloudManager cloudManager = null!;
    [Inject] private readonly IPopupsSpawn popups = null!;
    private readonly HashSet<string> toldTitles = [];
    private bool isPopupOpen;

    public OrvaneEventSource<string> OnCloudSaveSkipped { get; set; } = new();
    public OrvaneEventSource<string> OnCloudLoadSkipped { get; set; } = new();
    public OrvaneEventSource OnIncompatibleFormatVersionInfoShown { get; set; } = new();

    public void StartReporting()
    {
        cloudManager.OnCloudSaveSkipped += CreateAsyncHandler<SaveSkippReason>(async reason =>
        {
            OnCloudSaveSkipped.Invoke(reason.ToString());
            if (reason == SaveSkippReason.IncompatibleFormatVersion) await Tell("CloudVersionOutdated/title_not_saved", "CloudVersionOutdated/desc_not_saved");
        });
        cloudManager.OnCloudLoadSkipped += CreateAsyncHandler<LoadSkippReason>(async reason =>
        {
            OnCloudLoadSkipped.Invoke(reason.ToString());
            if (reason == LoadSkippReason.IncompatibleFormatVersion) await Tell("CloudVersionOutdated/title_not_loaded", "CloudVersionOutdated/desc_not_loaded");
        });
    }

    private async Task Tell(string titleTerm, string textTerm)
    {
        // Each picture that is painted on asks for a save: once a run is enough.
        if (isPopupOpen || !toldTitles.Add(titleTerm)) return;

        isPopupOpen = true;
        try
        {
            await Async.WaitUntil(() => !popups.PopupSystem.IsAnyPopupActive());
            OnIncompatibleFormatVersionInfoShown.Invoke();
            using var localization = UsingObjectScope(CreateUseCase<ILocalization>);
            using var popup = UsingObjectScope(CreateUseCase<IInfoPopup>);
            await Async.WaitFor(UsingObjectScope(() => popup.Show(localization.GetTranslation(titleTerm), localization.GetTranslation(textTerm))));
        }
        finally
        {
            isPopupOpen = false;
        }
    }
}
