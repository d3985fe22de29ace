using System.Runtime.InteropServices;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Tells all registered items once a frame how visible they are.</summary>
public interface IViewportVisibilityNotifier
{
    void Register(IViewportVisibilityNotificationReceiver receiver);
    void Unregister(IViewportVisibilityNotificationReceiver receiver);
    OrvaneEventSource<IViewportVisibilityNotificationReceiver> OnVisibilityChanged { get; set; }
    void Update();
}

/// <inheritdoc cref="IViewportVisibilityNotifier"/>
public sealed class ViewportVisibilityNotifier : OrvaneObject, IViewportVisibilityNotifier
{
    private const float MAX_SPEED_BEFORE_NOT_VISIBLE = 2.5f;

    /// <summary>The outer view reaches that share of a phone's width above and below the screen.</summary>
    private const float OuterView = 0.5f;

    private readonly Dictionary<Rectangle, IViewportVisibilityNotificationReceiver> _receivers = [];
    private ViewportVisibilityAnalyzer_ScrollYAndSpeed _analyzer = null!;
    private bool _isOutgrown;

    // Kept between the passes: a pass over hundreds of items must not allocate.
    private readonly List<(float Order, Rectangle Rectangle, IViewportVisibilityNotificationReceiver Receiver)> _pass = [];

    public ViewportVisibilityNotifier()
    {
        FitScreen();
        Screen.Changed += NoteChange;
    }

    public OrvaneEventSource<IViewportVisibilityNotificationReceiver> OnVisibilityChanged { get; set; } = new();

    public void Register(IViewportVisibilityNotificationReceiver receiver)
    {
        if (!_receivers.TryAdd(receiver.VisibilityRect, receiver))
        {
            OVL.Error("ViewportVisibilityNotifier. Register. Receiver is already registered to notifier events!");
            return;
        }

        _analyzer.Add(receiver.VisibilityRect);
    }

    public void Unregister(IViewportVisibilityNotificationReceiver receiver)
    {
        if (!_receivers.Remove(receiver.VisibilityRect)) OVL.Error("ViewportVisibilityNotifier. Unregister. ReceiverWithState not found");
        _analyzer.Remove(receiver.VisibilityRect);
    }

    public void Update()
    {
        if (_isOutgrown) FitScreen();
        _pass.Clear();
        // From the top down and from left to right, so that what is read first is loaded first.
        foreach (var (rectangle, receiver) in _receivers)
        {
            // An item may switch itself off; one whose whole list is put away stays as it is.
            if (rectangle.Node.Parent is { IsActive: false }) continue;

            var place = rectangle.Position;
            _pass.Add((place.X - 1000 * place.Y, rectangle, receiver));
        }

        CollectionsMarshal.AsSpan(_pass).Sort(static (left, right) => left.Order.CompareTo(right.Order));
        for (var i = 0; i < _pass.Count; i++)
        {
            var (_, rectangle, receiver) = _pass[i];
            if (!_receivers.TryGetValue(rectangle, out var registered) || !ReferenceEquals(registered, receiver)) continue;
            if (receiver.TryRefreshVisibility(_analyzer.CalculateVisible(rectangle))) OnVisibilityChanged.Invoke(receiver);
        }
    }

    protected override void OnDispose()
    {
        Screen.Changed -= NoteChange;
        base.OnDispose();
    }

    // All items are measured anew when they have their new places. That they went there is no scrolling.
    private void NoteChange() => _isOutgrown = true;

    private void FitScreen()
    {
        _isOutgrown = false;
        var outside = Screen.PhoneWidth * OuterView;
        _analyzer = new(Screen.Height, 0, Screen.Height + outside, -outside, MAX_SPEED_BEFORE_NOT_VISIBLE);
        foreach (var rectangle in _receivers.Keys) _analyzer.Add(rectangle);
    }
}

[AutoRegister]
public sealed class ViewportVisibilityService : OrvaneService<ViewportVisibilityNotifier>
{
    public override Type[] Interfaces { get; } = [typeof(IViewportVisibilityNotifier)];

    protected override void OnStart() => Service = new ViewportVisibilityNotifier();
}
