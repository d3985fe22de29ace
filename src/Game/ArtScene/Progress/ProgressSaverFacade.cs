using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.ArtScene;

/// <summary>Decides when the gameplay saves: with each point of experience, and at the latest a second after a change.</summary>
public sealed class ProgressSaverFacade : OrvaneObject
{
    // Each saving writes all the work on the picture, while every touch is progress.
    private const double SecondsBetweenSaves = 1;

    private readonly ExpManager _expManager;
    private readonly IProgressInfoProvider _progressInfoProvider;
    private readonly IProgressSaver _progressSaver;
    private readonly ICurrentGameplayProgressSaver _currentGameplayProgressSaver;
    private bool hasUnsavedWork;
    private bool isBegun;
    private bool isPlayerWarned;
    private double lastSave;

    public ProgressSaverFacade(
        ExpManager expManager, IProgressInfoProvider progressInfoProvider, IProgressSaver progressSaver, ICurrentGameplayProgressSaver cache)
    {
        _expManager = expManager;
        _progressInfoProvider = progressInfoProvider;
        _progressSaver = progressSaver;
        _currentGameplayProgressSaver = cache;
        progressInfoProvider.OnProgressChanged += CreateHandler<float>(OnProgressChanged);
        RefreshArtProgress();
    }

    public void SaveIfDue()
    {
        if (hasUnsavedWork && GameTime.UnscaledNow - lastSave > SecondsBetweenSaves) RefreshArtProgress();
    }

    public void RefreshArtProgress()
    {
        // First the time: a disk that is full is not asked again in each frame.
        lastSave = GameTime.UnscaledNow;
        try
        {
            _progressSaver.Save();
            hasUnsavedWork = false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The next save may find room again; the way back to the menu stays open meanwhile.
            OVL.Error($"The progress of the open art cannot be saved: {exception.Message}");
            if (!isPlayerWarned) GetDependency<ITransientNotificationService>().Enqueue(Terms.Translate("ArtScene/cannot_save"), NotificationPosition.Bottom);
            isPlayerWarned = true;
        }

        // The work may lie on another computer, and the record knows of it: a board that is only looked at takes none of that back.
        var progress = _progressInfoProvider.IsFinished() ? 1 : _progressInfoProvider.GetProgress();
        if (isBegun || progress > _currentGameplayProgressSaver.GetArtProgress()) _currentGameplayProgressSaver.SetArtProgress(progress);
    }

    private void OnProgressChanged(float progress)
    {
        hasUnsavedWork = true;
        // The first piece of a block jigsaw is the game's own.
        isBegun |= _progressInfoProvider.IsStarted();
        var bringsNoPoint = _expManager.ShouldExpBeAddedForProgress(progress);
        if (bringsNoPoint) return;

        _expManager.RefreshExp(progress);
        RefreshArtProgress();
    }
}
