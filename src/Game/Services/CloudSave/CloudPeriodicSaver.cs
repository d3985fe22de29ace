using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Sends the record to the cloud once a minute, when it has been saved locally since.</summary>
/// <param name="getLastTimeOfSavingLocalData">When the record was last saved on this device, in UTC.</param>
/// <param name="saveCloud">Answers whether there is no use in trying again.</param>
/// <param name="getTimeOfSentLocalSave">Which local save that answer was about; one that came while it travelled is still to be sent.</param>
public class CloudPeriodicSaver(Func<DateTime> getLastTimeOfSavingLocalData, Func<Task<bool>> saveCloud, Func<DateTime> getTimeOfSentLocalSave)
    : OrvaneObject
{
    private const float DELAY_AFTER_AUTHENTICATION = 60;
    private const float DELAY_BETWEEN_UPLOADS = 60;

    private readonly Func<DateTime> _getLastTimeOfSavingLocalData = getLastTimeOfSavingLocalData;
    private readonly Func<Task<bool>> _saveCloud = saveCloud;
    private DateTime lastHandledSave;

    public void StartSavingAfterDelay()
    {
        lastHandledSave = _getLastTimeOfSavingLocalData();
        Async.Run(AutoSave);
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
