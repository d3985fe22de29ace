using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Content;

/// <summary>Fades between the looks of a picture that is still on its way, there, or cannot come.</summary>
public sealed class AsyncTextureVisualsAnimator(Group loadingHolder, Group loadedHolder, Group? noConnectionHolder = null)
{
    public enum State
    {
        Downloading = 0,
        Loading = 1,
        Loaded = 2,
        NoConnection = 3,
    }

    private const float TRANSITION_DURATION = 0.1f;

    private State? lastTarget;
    private Sequence? running;

    public void AnimateTo(State state, bool skipAnimation)
    {
        if (lastTarget == state && !skipAnimation) return;

        running?.Kill();
        running = null;
        lastTarget = state;
        if (skipAnimation) JumpTo(state);
        else running = GetAnimationSequence(state);
    }

    private void JumpTo(State state)
    {
        noConnectionHolder?.SetAlphaAndActive(state == State.NoConnection ? 1 : 0);
        loadingHolder.SetAlphaAndClickable(state == State.Loaded ? 0 : 1);
        loadedHolder.SetAlphaAndClickable(state == State.Loaded ? 1 : 0);
    }

    private Sequence GetAnimationSequence(State state)
    {
        var sequence = new Sequence();
        switch (state)
        {
            case State.Downloading or State.Loading:
                loadedHolder.SetAlphaAndClickable(0);
                FadeIn(sequence, loadingHolder);
                sequence.InsertCallback(TRANSITION_DURATION, () => noConnectionHolder?.SetAlphaAndActive(0));
                break;
            case State.Loaded:
                FadeIn(sequence, loadedHolder);
                // Behind the picture that has come: nothing shines through while it fades in.
                sequence.InsertCallback(TRANSITION_DURATION, () =>
                {
                    noConnectionHolder?.SetAlphaAndActive(0);
                    loadingHolder.SetAlphaAndClickable(0);
                });
                break;
            case State.NoConnection:
                loadedHolder.SetAlphaAndClickable(0);
                if (noConnectionHolder is not null)
                {
                    noConnectionHolder.Node.SetActive(true);
                    FadeIn(sequence, noConnectionHolder);
                }

                FadeIn(sequence, loadingHolder);
                break;
            default:
                OVL.Error((object)"AsyncTextureVisualsAnimator. GetAnimationSequence. Unsupported state!");
                break;
        }

        return sequence;
    }

    private static void FadeIn(Sequence sequence, Group holder) =>
        sequence.Insert(0, holder.TweenAlpha(1, TRANSITION_DURATION).OnEnd(() => holder.SetClickable(true)));
}
