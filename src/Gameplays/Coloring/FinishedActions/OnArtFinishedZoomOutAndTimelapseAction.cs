namespace Orvane.Gameplays.Coloring;

/// <summary>Steps back from the finished picture and shows its history. It never keeps the player longer than some seconds, and a tap ends it.</summary>
public sealed class OnArtFinishedZoomOutAndTimelapseAction(InputController inputController, TimelapseController timelapseController) : OrvaneObject
{
    private const float LongestAnimation = 7;

    // Who paints quickly taps on after the last spot.
    private const float SecondsWithoutInput = 0.7f;

    private TaskCompletionSource? _onAnimationEnded;

    public Func<Task> GetArtFinishedAction => ArtFinishedZoomOutAnimation;

    protected override void OnDispose()
    {
        Fingers.Tapped -= EndReplay;
        base.OnDispose();
    }

    private Task ArtFinishedZoomOutAnimation()
    {
        _onAnimationEnded = new TaskCompletionSource();
        timelapseController.OnTimelapseEnd.Add(OnAnimationEnd);
        Async.RunAfterTime(OnAnimationEnd, LongestAnimation);
        inputController.DisableInput();
        Async.RunAfterTime(() => Fingers.Tapped += EndReplay, SecondsWithoutInput);
        inputController.ZoomOut();
        return _onAnimationEnded.Task;
    }

    private void EndReplay(Finger finger)
    {
        if (!finger.IsOverInterface) timelapseController.Stop();
    }

    private void OnAnimationEnd()
    {
        Fingers.Tapped -= EndReplay;
        timelapseController.OnTimelapseEnd.Remove(OnAnimationEnd);
        Async.CancelAll();
        inputController.EnableInput();
        _onAnimationEnded?.TrySetResult();
    }
}
