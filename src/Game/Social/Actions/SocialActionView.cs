/*
 * A card leaves the feed in one of two ways. SlideOut moves it off to the right, then shrinks the
 * room it takes, and destroys the node at the end; disposal hides and destroys it at once. The
 * flag isLeaving keeps the two apart, so that a slide under way is neither restarted nor cut
 * short. AcceptOrDismissView adds two buttons, whose clicks reach its event sources once Setup has
 * run.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Social;

/// <summary>A card in the feed. Disposing it destroys it.</summary>
public abstract class SocialActionView : OrvaneSceneObject
{
    private const float SecondsToLeave = 0.2f;
    private const float SecondsToCloseGap = 0.2f;

    [Field] private Rectangle card = null!;
    [Field] private LayoutElement room = null!;
    private bool isLeaving;

    /// <summary>The room that it takes in the feed.</summary>
    protected float Height
    {
        get => room.PreferredHeight;
        // Both heights change together, so that the minimum can't hold the room open while
        // SlideOut shrinks it.
        set => room.PreferredHeight = room.MinimumHeight = value;
    }

    public void Hide() => Node.SetActive(false);

    public void SlideOut()
    {
        if (isLeaving || !Node.IsActive) return;

        isLeaving = true;
        var outside = card.AnchoredPosition + new Vector2(Screen.Width, 0);
        var leaving = new Sequence();
        leaving.Insert(0, Tween.To(() => card.AnchoredPosition, at => card.AnchoredPosition = at, outside, SecondsToLeave).Ease(Easing.InQuad));
        // Starts at 0.2 s, when the card is outside, and ends at 0.4 s.
        leaving.Insert(SecondsToLeave, Tween.To(() => Height, height => Height = height, 0, SecondsToCloseGap).Ease(Easing.OutCubic));
        leaving.For(Node).OnEnd(() => Destroy(Node));
    }

    protected override void OnDispose()
    {
        base.OnDispose();
        // The slide destroys the node itself when it ends.
        if (isLeaving) return;

        // Its successor is laid out in this very frame.
        Hide();
        Destroy(Node);
    }
}

public interface IAcceptOrDismissView
{
    OrvaneEventSource OnAcceptButton { get; set; }
    OrvaneEventSource OnDismissButton { get; set; }
}

/// <summary>A card with one button that does it, and a cross.</summary>
public abstract class AcceptOrDismissView : SocialActionView, IAcceptOrDismissView
{
    [Field] private Button acceptButton = null!;
    [Field] private Button dismissButton = null!;

    public OrvaneEventSource OnAcceptButton { get; set; } = new();
    public OrvaneEventSource OnDismissButton { get; set; } = new();

    /// <summary>
    /// Call it once, for each call adds another pair of listeners.
    /// </summary>
    public void Setup()
    {
        // The property is read at each click, so a source that is set after Setup is still the one
        // invoked.
        acceptButton.Clicked.AddListener(() => OnAcceptButton.Invoke());
        dismissButton.Clicked.AddListener(() => OnDismissButton.Invoke());
    }
}
