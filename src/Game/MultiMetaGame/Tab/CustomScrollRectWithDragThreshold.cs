using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.MultiMetaGame;

/// <summary>A page that scrolls up and down, and tells when a drag has become a swipe.</summary>
public sealed class CustomScrollRectWithDragThreshold : ScrollView
{
    private const float ShareOfScreen = 0.05f;

    private float _swipeThreshold = 50;
    private Vector2 _startTouch;
    private bool _isDragging;

    public OrvaneEventSource<bool> OnDragging { get; set; } = new();

    public override void OnDragBegin(Press press)
    {
        base.OnDragBegin(press);
        (_isDragging, _startTouch) = (false, press.Position);
    }

    public override void OnDrag(Press press)
    {
        base.OnDrag(press);
        if (_isDragging || Math.Abs(press.Position.Y - _startTouch.Y) <= _swipeThreshold) return;

        (_isDragging, _startTouch) = (true, press.Position);
        OnDragging.Invoke(true);
    }

    public override void OnDragEnd(Press press)
    {
        base.OnDragEnd(press);
        _isDragging = false;
        OnDragging.Invoke(false);
    }

    protected override void OnStart()
    {
        _swipeThreshold = Screen.Height * ShareOfScreen;
        base.OnStart();
        (IsHorizontal, IsVertical) = (false, true);
    }
}
