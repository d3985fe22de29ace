using Orvane.ArtScene;
using Orvane.BusinessLogic;
using Orvane.Content;

namespace Orvane.Services;

/// <summary>Reports how one art was opened, how far it came and how it was left.</summary>
public sealed class PictureColoringAnalyticsHelper : OrvaneObject
{
    private static readonly (int Percent, Action LogMilestone)[] Steps =
    [
        (1, Milestones.PictureProgressPercentage1.LogEvent),
        (3, Milestones.PictureProgressPercentage3.LogEvent),
        (5, Milestones.PictureProgressPercentage5.LogEvent),
        (10, Milestones.PictureProgressPercentage10.LogEvent),
        (20, Milestones.PictureProgressPercentage20.LogEvent),
        (30, Milestones.PictureProgressPercentage30.LogEvent),
        (40, Milestones.PictureProgressPercentage40.LogEvent),
        (50, Milestones.PictureProgressPercentage50.LogEvent),
        (60, Milestones.PictureProgressPercentage60.LogEvent),
        (70, Milestones.PictureProgressPercentage70.LogEvent),
        (80, Milestones.PictureProgressPercentage80.LogEvent),
        (90, Milestones.PictureProgressPercentage90.LogEvent),
    ];

    [Inject] private readonly IUserState userState = null!;
    private readonly string artID;
    private readonly IProgressInfoProvider progress;
    private readonly InGameExpCalculator expCalculator;
    private readonly ICurrentGameplayExpSaver expSaver;
    private float lastProgress;
    private bool wasFinished;

    public PictureColoringAnalyticsHelper(string artID, IProgressInfoProvider progress, InGameExpCalculator expCalculator, ICurrentGameplayExpSaver expSaver)
    {
        this.artID = artID;
        this.progress = progress;
        this.expCalculator = expCalculator;
        this.expSaver = expSaver;
        lastProgress = progress.GetProgress() * 100;
        wasFinished = IsFinished;
        progress.OnProgressChanged += CreateHandler<float>(OnNormalizedProgressChanged);

        if (!progress.IsStarted()) PictureColoring.OpenedEmptyPicture.LogEvent(artID);
        else if (wasFinished) PictureColoring.OpenedFinishedPicture.LogEvent(artID);
        else PictureColoring.OpenedStartedPicture.LogEvent(artID, lastProgress);
    }

    // Some games call a picture finished only after a replay, and one that was finished before never.
    private bool IsFinished => progress.IsFinished() || progress.GetProgress() >= 1;

    // Unlike the opening event, this one has always sent a fraction.
    public void LogClosed() => PictureColoring.Closed.LogEvent(artID, progress.GetProgress());

    private void OnNormalizedProgressChanged(float normalizedProgress)
    {
        var gainedExp = expCalculator.UpdateExpForProgress(normalizedProgress);
        var currentExp = userState.ExperienceProgression.PlayerLevel.Experience + expSaver.GetCachedExp();
        var percent = normalizedProgress * 100;
        if (IsFinished)
        {
            if (wasFinished) return;

            wasFinished = true;
            PictureColoring.Finished.LogEvent(artID, gainedExp, currentExp);
            Milestones.PictureFinished.LogEvent();
        }
        else
        {
            foreach (var (step, logMilestone) in Steps)
            {
                if (step <= lastProgress || step > percent) continue;

                PictureColoring.CompletedPercentage.LogEvent(artID, step, gainedExp, currentExp);
                logMilestone();
            }
        }

        lastProgress = percent;
    }
}
