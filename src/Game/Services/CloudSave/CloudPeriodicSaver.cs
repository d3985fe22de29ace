using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Sends the record to the cloud once a minute, when it has been saved locally since, and once more as the program ends.</summary>
/// <param name="getLastTimeOfSavingLocalData">When the record was last saved on this device, in UTC.</param>
/// <param name="saveCloud">Answers whether there is no use in trying again.</param>
/// <param name="getTimeOfSentLocalSave">Which local save that answer was about; one that came while it travelled is still to be sent.</param>
public class CloudPeriodicSaver(Func<DateTime> getLastTimeOfSavingLocalData, Func<Task<bool>> saveCloud, Func<DateTime> getTimeOfSentLocalSave)
    : OrvaneObject
{
    private const float DELAY_AFTER_AUTHENTICATION = 60;
    private const float DELAY_BETWEEN_UPLOADS = 60;

    /// <summary>The window has gone by then, but whoever starts the program again waits.</summary>
    private const float LongestFarewell = 1.5f;

    private const float SecondsBetweenLastTries = 0.1f;

    private readonly Func<DateTime> _getLastTimeOfSavingLocalData = getLastTimeOfSavingLocalData;
    private readonly Func<Task<bool>> _saveCloud = saveCloud;
    private DateTime lastHandledSave;

    /// <summary>The first save is sent in any case: the last run may have ended before its last minute was.</summary>
    public void StartSavingAfterDelay()
    {
        SystemEvents.Closing += SaveLast;
        Async.Run(AutoSave);
    }

    protected override void OnDispose()
    {
        SystemEvents.Closing -= SaveLast;
        base.OnDispose();
    }

    private async Task AutoSave()
    {
        await Async.Delay(DELAY_AFTER_AUTHENTICATION);
        while (true)
        {
            _ = Async.Run(SaveIfWasAnyChange);
            await Async.Delay(DELAY_BETWEEN_UPLOADS);
        }
    }

    private Task SaveLast() => _getLastTimeOfSavingLocalData() == lastHandledSave
        ? Task.CompletedTask
        : Async.WaitForAny(SaveUntilDone(), Waits.UnscaledSeconds(LongestFarewell, Async.CancellationToken));

    /// <summary>
    /// None begins while a load or another one is under way, nor before the record has been kept here as at each loss of the focus: what goes to
    /// the cloud is marked in it, and would look like a change that had been missed.
    /// </summary>
    private async Task SaveUntilDone()
    {
        do await Async.Delay(SecondsBetweenLastTries);
        while (!await Async.WaitFor(_saveCloud()));
    }

    private async Task SaveIfWasAnyChange()
    {
        try
        {
            // Another one is a newer one, also when somebody has set the clock back.
            if (_getLastTimeOfSavingLocalData() != lastHandledSave && await Async.WaitFor(_saveCloud())) lastHandledSave = getTimeOfSentLocalSave();
        }
        finally
        {
            Preferences.Flush();
        }
    }
}
