/*
 * Runs the swipe lesson in a popup. The public Initialize creates the drawing texture, connects
 * the trail to it and subscribes to the input; the parameterless one prepares hand, button and
 * text. Input then drives the lesson: a drag stops the hand, a tap asks for another try, and the
 * first swipe praises the player and brings the button. OnFullyClosed undoes the subscriptions and
 * frees the texture.
 */
using Orvane.Toolkit;
using Events = Orvane.Gameplays.Coloring.Onboarding.SwipeTutorial;

namespace Orvane.Gameplays.Coloring;

/// <summary>A little window to try a swipe in. Its button comes with the first swipe; whoever wants no lesson closes it without.</summary>
public sealed class Popup : UIPopup
{
    [Field] private OkButtonController _okButtonController = null!;
    [Field] private HandAnimation _handAnimation = null!;
    [Field] private InstructionCommandChanger _instructionCommandChanger = null!;
    [Field] private TrailObjectManager _trailObjectManager = null!;
    [Field] private RawImage _drawingWindow = null!;
    private readonly RenderTextureHandler _renderTextureHandler = new();
    private readonly InputActions _inputActions = new();
    private bool _wasFirstCorrectInput;

    public Action? OnTutorialCompleted { get; set; }

    public void Initialize(Node trailParent, Action onTutorialCompleted)
    {
        var size = _drawingWindow.Node.Rectangle!.Size;
        // The window's size is cut to whole pixels, and a depth of 0 asks for a target without a
        // depth buffer.
        _drawingWindow.Texture = _renderTextureHandler.Create((int)size.X, (int)size.Y, 0);
        _trailObjectManager.OnTrailDisappearEnded = OnTrailDisappeared;
        _trailObjectManager.Initialize(_inputActions, trailParent, _renderTextureHandler.Texture!, _drawingWindow.Node.Rectangle!);
        // Two handlers for one tap: this one changes the text and goes with the first swipe, while
        // OnTap keeps logging until the popup is closed.
        _inputActions.OnTap.Add(OnTapBeforeSwipe);
        _inputActions.OnTap.Add(OnTap);
        _inputActions.OnSwipe.Add(OnFirstCorrectSwipe);
        _inputActions.OnSwipe.Add(OnSwipe);
        _inputActions.OnDragBegin.Add(OnInputDetected);
        OnTutorialCompleted = onTutorialCompleted;
        Events.Started.LogEvent();
    }

    /// <summary>
    /// The path of the confirm button. Closing by ClosePopup alone also invokes
    /// OnTutorialCompleted, but logs no Completed event.
    /// </summary>
    public void CompleteTutorial()
    {
        ClosePopup();
        Events.Completed.LogEvent();
    }

    public override void ClosePopup()
    {
        base.ClosePopup();
        OnTutorialCompleted?.Invoke();
    }

    protected override void Initialize()
    {
        _handAnimation.Initialize();
        _okButtonController.Initialize(CompleteTutorial);
        _instructionCommandChanger.ShowCommand(TutorialCommand.DrawAnything);
    }

    /// <summary>
    /// Input counts as ready only once the popup is fully shown.
    /// </summary>
    protected override void OnFullyShown() => _inputActions.IsWindowReady = true;

    /// <summary>
    /// Left empty on purpose of the override: the back button does nothing here.
    /// </summary>
    protected override void OnBackButton() { }

    protected override void OnFullyClosed()
    {
        // The trail manager was given the texture, so it is wound up first; the window lets go of
        // the texture next, and only then is it destroyed.
        _trailObjectManager.BeforeDestroy();
        _inputActions.OnTap.Remove(OnTapBeforeSwipe);
        _inputActions.OnTap.Remove(OnTap);
        _inputActions.OnSwipe.Remove(OnFirstCorrectSwipe);
        _inputActions.OnSwipe.Remove(OnSwipe);
        _inputActions.OnDragBegin.Remove(OnInputDetected);
        _drawingWindow.Texture = null;
        _renderTextureHandler.Destroy();
    }

    private void OnInputDetected(Vector3 position) => _handAnimation.StopSwipeAnimation();

    private void OnTapBeforeSwipe(Vector3 position, float length) => _instructionCommandChanger.ShowCommand(TutorialCommand.TryAgain);

    private void OnTap(Vector3 position, float length) => Events.Tap.LogEvent(length);

    private void OnFirstCorrectSwipe(float length)
    {
        _wasFirstCorrectInput = true;
        // Unsubscribes itself, so praise, button and the CorrectInputDetected event come once,
        // however many swipes follow.
        _inputActions.OnSwipe.Remove(OnFirstCorrectSwipe);
        _instructionCommandChanger.ShowCommand(TutorialCommand.WellDone);
        _okButtonController.ShowWithAnimation();
        Events.CorrectInputDetected.LogEvent();
    }

    private void OnSwipe(float length)
    {
        // Without this, a tap after a good swipe would replace the praise with "try again".
        _inputActions.OnTap.Remove(OnTapBeforeSwipe);
        Events.Swipe.LogEvent(length);
    }

    private void OnTrailDisappeared()
    {
        // The hand returns after a failed try, but no longer once a swipe has succeeded.
        if (!_wasFirstCorrectInput) _handAnimation.StartSwipeAnimation();
    }
}
