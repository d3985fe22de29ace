/*
 * Sets a log key to True when a tap, drag or pinch begins and has Async.RunAfterFrame set it back
 * to False.
 */
namespace Orvane.ArtScene;

/// <summary>Lets a crash report tell whether a gesture began in its frame.</summary>
public class OnGameplayInputCurrentFrameLogger : OrvaneObject
{
    private const string TAP_KEY = "OnTap";
    private const string DRAG_KEY = "OnDragStart";
    private const string PINCH_KEY = "OnPinchStart";

    public OnGameplayInputCurrentFrameLogger(GameplayInputController controller)
    {
        controller.OnTap += CreateHandler<ScreenPosition>(_ => Mark(TAP_KEY));
        controller.OnDragStarted += CreateHandler<ScreenPosition, ScreenPosition>((_, _) => Mark(DRAG_KEY));
        controller.OnPinchStarted += CreateHandler<GameplayPinchInfo>(_ => Mark(PINCH_KEY));
    }

    /// <summary>
    /// A key is first written by its first gesture, so until then this class has logged neither
    /// True nor False for it.
    /// </summary>
    private void Mark(string key)
    {
        OVL.SetLogCustomKey(key, bool.TrueString);
        Async.RunAfterFrame(() => OVL.SetLogCustomKey(key, bool.FalseString));
    }
}
