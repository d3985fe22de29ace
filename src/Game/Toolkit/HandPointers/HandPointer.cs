/*
 * Leads a pointing hand over the screen to show the player a move or a click. HandPointer decides
 * when and where the hand is seen, while HandPointerView owns the node with its position,
 * visibility and pulse. Show fetches the view, which the other calls need. A move runs frame by
 * frame until its time is up or Hide cancels it; the pulse is a tween of the view and lasts until
 * the view is disposed.
 */
using System.Numerics;
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>A hand that shows a gesture until the player does it.</summary>
public interface IHandPointer : IDisposable
{
    /// <summary>Before anything else.</summary>
    Task Show();

    Task MoveHand(Vector3 start, Vector3 end, float duration);
    void MoveHandLoop(Vector3 start, Vector3 end, float duration, float hoverDuration);
    void ClickHand();

    /// <summary>Ends all movement but the pulse of a click.</summary>
    void Hide();
}

/// <inheritdoc cref="IHandPointer"/>
[AutoRegisterController]
public sealed class HandPointer : OrvaneController, IHandPointer
{
    private IHandPointerView _view = null!;

    public Task Show()
    {
        _view = GetDependency<IViewPopupProvider>().GetPopupSync<IHandPointerView>()
            ?? throw new InvalidOperationException("The pointing hand could not be shown.");
        return _view.Display();
    }

    public async Task MoveHand(Vector3 start, Vector3 end, float duration)
    {
        _view.ActivateHand(true);
        var startTime = GameTime.Now;
        while (GameTime.Now < startTime + duration)
        {
            var phase = (float)((GameTime.Now - startTime) / duration);
            // The share of the way is 1 - cos(phase * 90°), so the hand starts slowly and speeds
            // up: at half the time it has gone 1 - 0.707, about 29% of the way.
            _view.MoveHand(Vector3.Lerp(start, end, Math.Clamp(1 - MathF.Cos(phase * MathF.PI / 2), 0, 1)));
            await Async.DelayFrame();
        }

        // The last step of the loop falls short of the end, and a duration of zero skips the loop,
        // so the hand is put there outright.
        _view.MoveHand(end);
        _view.ActivateHand(false);
    }

    public void MoveHandLoop(Vector3 start, Vector3 end, float duration, float hoverDuration) => Async.Run(async () =>
    {
        while (true)
        {
            await MoveHand(start, end, duration);
            await Hover(hoverDuration);
        }
    });

    public void ClickHand()
    {
        _view.ActivateHand(true);
        _view.ClickHand();
    }

    public void Hide()
    {
        // Cancelling comes first: a move that is cut off does not reach its own
        // ActivateHand(false), and a loop left running would show the hand again.
        Async.CancelAll();
        _view.ActivateHand(false);
    }

    protected override void OnDispose()
    {
        // The popup belongs to no scene: without its owner the hand would stay for ever.
        (_view as IDisposable)?.Dispose();
        base.OnDispose();
    }

    /// <summary>
    /// MoveHand hides the hand on arrival, so this shows it again, resting at the end point, before
    /// the next round.
    /// </summary>
    private async Task Hover(float duration)
    {
        _view.ActivateHand(true);
        await Async.Delay(duration);
        _view.ActivateHand(false);
    }
}

public interface IHandPointerView
{
    Task Display();

    /// <summary>In the world, which is the screen's pixels.</summary>
    void MoveHand(Vector3 position);

    void ClickHand();
    void ActivateHand(bool isActive);
}

/// <inheritdoc cref="IHandPointerView"/>
[AutoRegisterPopupView(nameof(PopupType.HandPointerPopup))]
public sealed class HandPointerView : UIPopupView, IHandPointerView
{
    private const float CLICK_SCALE = 0.8f;
    private const float ClickSeconds = 0.5f;

    [Field] private Node hand = null!;
    private Tween? _clickTween;

    public Task Display() => Task.CompletedTask;

    public void MoveHand(Vector3 position) => hand.Position = position;

    public void ActivateHand(bool isActive) => hand.SetActive(isActive);

    /// <summary>A hand that moves goes on with the pulse that it has.</summary>
    public void ClickHand() => _clickTween ??= hand.TweenScale(CLICK_SCALE, ClickSeconds).Loop(-1, Repeat.Yoyo).For(hand);

    protected override void OnWake()
    {
        base.OnWake();
        hand.SetActive(false);
    }

    protected override void OnDispose()
    {
        _clickTween?.Kill();
        _clickTween = null;
        UIPopup.ClosePopup();
        base.OnDispose();
    }
}
