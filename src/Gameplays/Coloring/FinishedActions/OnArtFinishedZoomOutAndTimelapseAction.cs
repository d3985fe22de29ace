namespace Orvane.Gameplays.Coloring;

/// <summary>Steps back from the finished picture and shows its history. It never keeps the player longer than some seconds.</summary>
public sealed class OnArtFinishedZoomOutAndTimelapseAction(InputController inputController, TimelapseController timelapseController) : OrvaneObject
{
    private const float LongestAnimation = 7;

    private TaskCompletionSource? _onAnimationEnded;

    public Func<Task> GetArtFinishedAction => ArtFinishedZoomOutAnimation;

    private Task ArtFinishedZoomOutAnimation()
    {
        _onAnimationEnded = new TaskCompletionSource();
        timelapseController.OnTimelapseEnd.Add(OnAnimationEnd);
        Async.RunAfterTime(OnAnimationEnd, LongestAnimation);
        inputController.DisableInput();
        inputController.ZoomOut();
        return _onAnimationEnded.Task;
    }

    private void OnAnimationEnd()
    {
        timelapseController.OnTimelapseEnd.Remove(OnAnimationEnd);
        Async.CancelAll();
        inputController.EnableInput();
        _onAnimationEnded?.TrySetResult();
    }
}
