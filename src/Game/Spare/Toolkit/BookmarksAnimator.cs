/*
 * Runs an endless loop while the object is enabled: it waits, starts a cross-fade to the next
 * picture and moves the index on. Only the cancelling in OnDisabled ends it, and the index stays
 * for the next start.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Shows pictures in turn, each fading into the next.</summary>
public sealed class BookmarksAnimator : OrvaneSceneObject
{
    private const float SecondsShown = 2.5f;
    private const float FadeSeconds = 0.6f;

    [Field] private List<Group> bookmarks = [];
    private int _currentIndex;

    public int CurrentIndex
    {
        get => _currentIndex;
        // With three pictures, 3 wraps to 0. An empty list would divide by zero.
        set => _currentIndex = value % bookmarks.Count;
    }

    public int NextIndex => (CurrentIndex + 1) % bookmarks.Count;

    protected override void OnEnabled() => Async.Run(Animate);

    protected override void OnDisabled() => Async.CancelAll();

    private async Task Animate()
    {
        await Async.Delay(SecondsShown);
        while (true)
        {
            var fade = new Sequence();
            // Both fades start at 0 and so overlap. The delay below isn't added to them: of its
            // 2.5 seconds the fade takes the first 0.6.
            _ = fade.Insert(0, bookmarks[CurrentIndex].TweenAlpha(0, FadeSeconds)).Insert(0, bookmarks[NextIndex].TweenAlpha(1, FadeSeconds)).For(Node);
            CurrentIndex++;
            await Async.Delay(SecondsShown);
        }
    }
}
