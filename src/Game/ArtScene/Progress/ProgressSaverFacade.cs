using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;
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
    private readonly IPlayableContentItem item;
    private readonly double? lastFinish;
    private bool hasUnsavedWork;
    private bool isBegun;
    private bool isPlayerWarned;
    private double lastSave;

    /// <summary>Something that the player has done is saved; what the game lays by itself is not. Outlives all scenes: who joins has to leave.</summary>
    public static MutableAction OnWorkSaved { get; } = new();

    /// <param name="lastFinish">When the art was finished, as the record told it before the board was built.</param>
    public ProgressSaverFacade(
        ExpManager expManager, IProgressInfoProvider progressInfoProvider, IProgressSaver progressSaver, ICurrentGameplayProgressSaver cache,
        IPlayableContentItem item, double? lastFinish)
    {
        (this.item, this.lastFinish) = (item, lastFinish);
        _expManager = expManager;
        _progressInfoProvider = progressInfoProvider;
        _progressSaver = progressSaver;
        _currentGameplayProgressSaver = cache;
        progressInfoProvider.OnProgressChanged += CreateHandler<float>(OnProgressChanged);
        GetDependency<ICloudStatus>().OnCloudDataChanged += CreateHandler(RefreshArtProgress);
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
        // The same art may have been made on another computer while it lay open here, and the record knows of it.
        var record = item.GetProgress();
        var (progress, known) = (_progressInfoProvider.IsFinished() ? 1 : _progressInfoProvider.GetProgress(), record?.NormalizedProgress ?? 0);
        if (progress >= 1 && record is { WasFinished: true, IsFinished: false })
        {
            // It was begun anew there: the full board may still be looked at, and counts no more. A finish here is recorded before it is saved.
            _currentGameplayProgressSaver.SetArtProgress(known);
            return;
        }

        try
        {
            _progressSaver.Save();
            if (hasUnsavedWork && isBegun) OnWorkSaved.Invoke();
            hasUnsavedWork = false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The next save may find room again; the way back to the menu stays open meanwhile.
            OVL.Error($"The progress of the open art cannot be saved: {exception.Message}");
            if (!isPlayerWarned) GetDependency<ITransientNotificationService>().Enqueue(Terms.Translate("ArtScene/cannot_save"), NotificationPosition.Bottom);
            isPlayerWarned = true;
        }

        // A board that is only looked at takes back nothing that the record knows, and one that was begun here does not unmake the finish of another computer.
        var isFinishedThere = record is { IsFinished: true } && record.ArtFinishedTimeInMillis != lastFinish;
        _currentGameplayProgressSaver.SetArtProgress(isBegun && !isFinishedThere || progress > known ? progress : known);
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
