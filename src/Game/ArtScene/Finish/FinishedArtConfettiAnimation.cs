using Orvane.Toolkit;

namespace Orvane.ArtScene;

/// <summary>The confetti as a step of the finish.</summary>
public static class FinishedArtConfettiAnimation
{
    public static FinishedArtAction GetFinishedArtAction(this ConfettiAnimation confetti) => new(() =>
    {
        var promise = new TaskCompletionSource();
        _ = confetti.RunAnimation(promise);
        return promise.Task;
    });
}
