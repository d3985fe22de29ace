using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>How far the open art is, in the header.</summary>
public sealed class UIArtProgressBarController : OrvaneSceneObject
{
    private const float SecondsBeforeAnimation = 0.5f;

    [Field] private Image barFill = null!;
    [Field] private Text progressText = null!;
    [Field] private Node inProgress = null!;
    [Field] private Node completed = null!;
    [Field] private Animator animator = null!;
    private IProgressInfoProvider _progressInfoProvider = null!;
    private bool _isRefreshEnable;
    private TaskCompletionSource? _onAnimationEnd;
    private int shownPercentage = -1;

    /// <summary>Some games only call a picture finished that was finished just now.</summary>
    private float Progress => _progressInfoProvider.IsFinished() ? 1 : _progressInfoProvider.GetProgress();

    public void Initialize(IProgressInfoProvider progressInfoProvider)
    {
        _progressInfoProvider = progressInfoProvider;
        animator.Enabled = false;
        _isRefreshEnable = Progress < 1;
        ShowCompleted(!_isRefreshEnable);
        RefreshVisual();
    }

    public void RefreshVisual()
    {
        var percentage = MathMethods.Approximately(Progress, 0) ? 0 : Math.Max((int)MathF.Floor(Progress * 100), 1);
        if (percentage == shownPercentage) return;

        shownPercentage = percentage;
        barFill.FillAmount = percentage / 100f;
        progressText.Content = $"{percentage}%";
    }

    public void TryRefreshVisual()
    {
        if (_isRefreshEnable) RefreshVisual();
    }

    public FinishedArtAction GetFinishedArtAction() => new(AnimateArtCompleted);

    /// <summary>The last event of the animation.</summary>
    public void OnFinishAnimationEnd() => _onAnimationEnd?.TrySetResult();

    private Task AnimateArtCompleted()
    {
        _onAnimationEnd = Async.CreateCompletionSource();
        Async.RunAfterTime(() =>
        {
            ShowCompleted(true);
            animator.Enabled = true;
        }, SecondsBeforeAnimation);
        return _onAnimationEnd.Task;
    }

    private void ShowCompleted(bool isCompleted)
    {
        inProgress.SetActive(!isCompleted);
        completed.SetActive(isCompleted);
    }
}
