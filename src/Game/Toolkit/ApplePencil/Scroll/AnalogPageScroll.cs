/*
 * Implements a horizontal pager that keeps only a window of pages around the current one and
 * leaves creating, placing and removing them to a listener. Initialize supplies the listener, then
 * the content and page count are set, and Activate joins the pointer events. A drag moves the node
 * in OnUpdate, OnPointerUp chooses the target page, and SnapToPosition glides there. Key presses
 * and ScrollInDirection use the same glide. When a glide ends or is interrupted, AfterTransition
 * trims the window and informs the listener.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

public interface IActivationControl
{
    void Activate();
    void Deactivate();
}

/// <summary>Owns the pages of a pager.</summary>
public interface IAnalogPageScrollListener<T>
{
    void OnStartScrolling();
    void OnStartAutoscrollingTo(T page);
    /// <summary>
    /// Also called when a glide is cut short, with the page it was heading for. RemoveObjects for
    /// the trimmed pages comes first.
    /// </summary>
    void AfterScrollingTo(T page);
    /// <summary>
    /// The list can be empty.
    /// </summary>
    void RemoveObjects(List<T> pages);
    void Activate(T page, Vector3 position);

    /// <summary>A finger has taken hold of the content while it was still moving.</summary>
    void OnScrollingAbove(T page);

    /// <summary>
    /// Has to return an equal object for the same index while that page is listed: the pager finds
    /// pages by equality, and a current page it cannot find makes RemoveObjects drop the whole
    /// window.
    /// </summary>
    T GetObject(int index);
}

/// <summary>
/// A horizontal pager. Its content follows the finger, and glides to the last, the same or the next page when the finger
/// lifts; a quick flick turns the page over a short way, too.
/// </summary>
public abstract class AnalogPageScroll<T> : OrvaneSceneObject, IActivationControl where T : class
{
    private const float FixedDeathZone = 0.3f;
    private const float OverscrollShare = 0.25f;
    private const float ShortestSnap = 0.1f;

    [Field] private bool allowSwipingOutsideContent = true;
    [Field] private float swipeTreshhold;
    [Field] private float distanceTreshhold;
    [Field] private int referenceDPI = 100;
    [Field] private float referenceDeathZone;
    [Field] private Curve scrollingCurve = Curve.EaseInOut();
    [Field] private float scrollDuration = 0.4f;
    [Field] private int staticObjectsInScroll = 1;
    [Field] private bool constDeathZone;
    [Field] private float deathZone = 0.1f;
    [Field] private Rectangle scrollingRect = null!;
    [Field] private SwipeAnalyzer _swipeAnalyzer = null!;

    /// <summary>
    /// The window of active pages, in ascending index order. The list below holds their indexes at
    /// the same places, so both must change together.
    /// </summary>
    private readonly List<T> _objectsInScroll = [];
    private readonly List<int> _objectsInScrollIndexes = [];
    private IAnalogPageScrollListener<T> _listener = null!;
    private Vector3 _oneScrollDistance;
    private Vector3 _startPosition;
    /// <summary>
    /// Where the content rests for the current page. It moves together with CurrentObjectIndex and
    /// _currentObject.
    /// </summary>
    private Vector3 _destinationPosition;
    /// <summary>
    /// Input delta at the moment the drag began; subtracting it keeps the content from jumping by
    /// the dead zone.
    /// </summary>
    private Vector3 _inputOffset;
    private T? _currentObject;
    private int _maxObjectsInScroll;
    private bool _isActive;
    /// <summary>
    /// True only once a drag has begun, whereas _isTouch is true as soon as the finger is down.
    /// </summary>
    private bool _scrolling;
    private bool _isTouch;
    private bool _reverse;
    private bool _inputInvert;
    private bool _isSnapping;
    private EventSink? _pointerDown;
    private EventSink? _pointerUp;

    public int CurrentObjectIndex { get; set; }

    protected Vector3 OneScrollDistance => _oneScrollDistance;

    /// <summary>How far the content moves when a finger drags it across the whole screen.</summary>
    protected abstract float ScreenWidth { get; }

    /// <summary>
    /// Direction in which the content moves as the index grows: with _reverse it moves left.
    /// </summary>
    private Vector3 Right => _reverse ? -Vector3.UnitX : Vector3.UnitX;

    private int InvertInputFactor => _inputInvert ? -1 : 1;

    public virtual void Activate()
    {
        // Guards against joining the handlers twice when called repeatedly.
        if (!_isActive)
        {
            _swipeAnalyzer.OnPointerDown.Join(_pointerDown = CreateHandler(OnPointerDown));
            _swipeAnalyzer.OnPointerUp.Join(_pointerUp = CreateHandler(OnPointerUp));
        }

        _isActive = true;
    }

    public virtual void Deactivate()
    {
        if (_isActive)
        {
            _pointerDown?.Dispose();
            _pointerUp?.Dispose();
        }

        _isActive = _isTouch = false;
    }

    public virtual void Initialize(IAnalogPageScrollListener<T> listener, Vector3 oneScrollDistance, bool reverse, bool inputInvert)
    {
        // Scales the dead zone with pixel density, so it stays about the same physical size: 10 at
        // a reference of 100 dpi becomes 30 on a 300 dpi screen. This overwrites the value set in
        // the field.
        deathZone = constDeathZone ? FixedDeathZone : MathF.Round(referenceDeathZone * (Screen.Dpi / referenceDPI), MidpointRounding.ToEven);
        _listener = listener;
        _oneScrollDistance = oneScrollDistance;
        _reverse = reverse;
        _inputInvert = inputInvert;
        ForgetObjects();
        _swipeAnalyzer.Initialize();
    }

    /// <summary>
    /// Reports the old pages as removed and leaves the window empty: the new current page is
    /// remembered but not listed. Until SetAsCurrent or ScrollInDirection lists a page,
    /// ActivateNeighbors does nothing.
    /// </summary>
    public virtual void SetNewContent(int count, T current, int index, Vector3 position)
    {
        RemoveAllObjects();
        SetAvaialbleObjectsCount(count);
        (_currentObject, _destinationPosition, CurrentObjectIndex) = (current, position, index);
    }

    /// <summary>
    /// Restarts the window from one page without reporting the old pages to RemoveObjects. The page
    /// count must be set before and be at least 1, because ActivateNeighbors clamps to count - 1
    /// and Math.Clamp throws if that is below 0.
    /// </summary>
    public virtual void SetAsCurrent(T page, int index, Vector3 position, bool invokeEvents)
    {
        (_currentObject, _destinationPosition, CurrentObjectIndex) = (page, position, index);
        ForgetObjects();
        AddObjectIfNotExist(page, index, _objectsInScroll.Count);
        ActivateStaticNeighbors();
        if (!invokeEvents) return;

        _listener.Activate(page, position);
        BeforeTransition();
        AfterTransition();
    }

    public void SetAvaialbleObjectsCount(int count) => _maxObjectsInScroll = count;

    public void ScrollLeft() => ScrollInDirection(-1);

    public void ScrollRight() => ScrollInDirection(1);

    /// <summary>
    /// Takes the direction of the finger, which _inputInvert may turn round; ScrollInDirection
    /// takes the direction of the index.
    /// </summary>
    public bool IsMoveAvailableInDirection(int direction) => IsPage(CurrentObjectIndex + direction * InvertInputFactor);

    public void ScrollInDirection(int direction)
    {
        // Refused during a drag and past either end, so callers need not check the range.
        if (_scrolling || !IsPage(CurrentObjectIndex + direction)) return;

        // Has to come before the index changes, since it reports the page the running glide was
        // heading for.
        InterruptSnap();
        CurrentObjectIndex += direction;
        _currentObject = _listener.GetObject(CurrentObjectIndex);
        // With a page distance of 1000 and _reverse set, one step forward moves the destination by
        // -1000, so the content goes left.
        _destinationPosition += _oneScrollDistance * (Right.X * direction);
        AddObjectIfNotExist(_currentObject, CurrentObjectIndex, direction < 0 ? 0 : _objectsInScroll.Count);
        _listener.Activate(_currentObject, _destinationPosition);
        ActivateStaticNeighbors();
        BeforeTransition();
        SnapToDestination();
    }

    public void ScrollToElement(int index)
    {
        // Kept aside because each step changes CurrentObjectIndex. From 1 to 4 makes three steps
        // forward; steps beyond the last page have no effect.
        var from = CurrentObjectIndex;
        for (var i = 0; i < Math.Abs(index - from); i++) ScrollInDirection(from < index ? 1 : -1);
    }

    public void ClearAll() => RemoveAllObjects();

    public void Clear() => RemoveObjects(staticObjectsInScroll);

    public void ClearExcludingOnlyCurrent() => RemoveObjects(0);

    protected override void OnUpdate()
    {
        if (!_isActive) return;

        if (Input.WentDown(Key.Left)) ScrollLeft();
        if (Input.WentDown(Key.Right)) ScrollRight();
        if (!_isTouch) return;

        var delta = _swipeAnalyzer.InputDelta;
        if (!_scrolling)
        {
            var position = _swipeAnalyzer.InputPosition;
            // A drag starts only beyond the dead zone, when it is more horizontal than vertical
            // and the pointer is inside the rectangle. Until then the content stays put.
            if (_swipeAnalyzer.InputMagnitude <= deathZone || MathF.Abs(delta.X) <= MathF.Abs(delta.Y)
                || !scrollingRect.WorldBounds.Contains(new Vector2(position.X, position.Y))) return;

            StartScrolling();
        }

        var way = delta.X - _inputOffset.X;
        var sign = way < 0 ? -1 : 1;
        var screen = _swipeAnalyzer.ScreenSize.X;
        // Maps the share of the screen covered to content distance. With a screen of 1000, a
        // ScreenWidth of 800 and a way of 250 this gives 200. Where there is no further page, that
        // becomes 50, or 0 if swiping outside is not allowed.
        var amount = screen == 0 ? 0 : Math.Clamp(MathF.Abs(way) / screen, 0, 1) * ScreenWidth;
        if (!IsMoveAvailableInDirection(sign)) amount *= allowSwipingOutsideContent ? OverscrollShare : 0;
        // Computed from the start of the drag, not added to the last frame, so errors do not build
        // up.
        Node.LocalPosition = _startPosition + Right * (amount * sign * InvertInputFactor);
    }

    protected override void OnDestroyed()
    {
        Deactivate();
        base.OnDestroyed();
    }

    protected virtual void OnPointerDown()
    {
        _scrolling = false;
        // Catching moving content continues as a drag at once, without the dead zone, from where
        // the content is now.
        if (_isSnapping)
        {
            InterruptSnap();
            StartScrolling();
        }

        _isTouch = true;
    }

    protected virtual void OnPointerUp()
    {
        _isTouch = false;
        if (!_scrolling) return;

        _scrolling = false;
        var delta = _swipeAnalyzer.InputDelta;
        var sign = (int)_swipeAnalyzer.DeltaSign.X;
        var isFar = MathF.Abs(_swipeAnalyzer.InputDeltaNormalized.X) > distanceTreshhold || _swipeAnalyzer.HistoryMagnitude >= swipeTreshhold;
        // A drag that is too short and slow, mostly vertical or at the end leaves the destination
        // as it was, so the content glides back to the same page.
        if (isFar && IsMoveAvailableInDirection(sign) && MathF.Abs(delta.X) > MathF.Abs(delta.Y))
        {
            _destinationPosition += _oneScrollDistance * (sign * Right.X * InvertInputFactor);
            CurrentObjectIndex += sign * InvertInputFactor;
            // Not added to the window here; this relies on StartScrolling having listed the
            // neighbours.
            _currentObject = _listener.GetObject(CurrentObjectIndex);
        }

        SnapToDestination();
    }

    protected virtual async Task SnapToPosition(Vector3 position)
    {
        _isSnapping = true;
        try
        {
            var start = Node.LocalPosition;
            // Only x is animated; y and z stay as they are.
            var delta = new Vector3(position.X - start.X, 0, 0);
            var pages = _oneScrollDistance.X == 0 ? 0 : Math.Clamp(MathF.Abs(delta.X) / _oneScrollDistance.X, 0, 1);
            // A shorter way takes less time: with 0.4 for a page of 1000, a way of 500 takes 0.2
            // and a way of 100 is raised from 0.04 to 0.1. The minimum also prevents a division by
            // zero below.
            var duration = Math.Max(ShortestSnap, pages * scrollDuration);
            for (var time = 0f; time < 1;)
            {
                time += GameTime.Delta / duration;
                Node.LocalPosition = start + delta * scrollingCurve.Evaluate(Math.Min(time, 1));
                await Async.DelayFrame();
            }

            // Cleared before the listener is called, so a scroll started from its callback is not
            // treated as interrupting this glide.
            _isSnapping = false;
            AfterTransition();
        }
        catch (OperationCanceledException)
        {
            // Whoever interrupted the snap has taken over.
        }
    }

    private void SnapToDestination()
    {
        _listener.OnStartAutoscrollingTo(_currentObject!);
        // Copied so that the glide keeps its own target when the field changes later.
        var destination = _destinationPosition;
        Async.Run(() => SnapToPosition(destination));
    }

    /// <summary>
    /// Ends a glide early. AfterTransition is called here because the cancelled task no longer
    /// reaches its own call. The flag is reset here too, as the catch block leaves it alone.
    /// </summary>
    private void InterruptSnap()
    {
        if (!_isSnapping) return;

        _listener.OnScrollingAbove(_currentObject!);
        Async.CancelAll();
        _isSnapping = false;
        AfterTransition();
    }

    private void StartScrolling()
    {
        _scrolling = true;
        _inputOffset = _swipeAnalyzer.InputDelta;
        _startPosition = Node.LocalPosition;
        BeforeTransition();
        ActivateNeighbors();
    }

    private void BeforeTransition() => _listener.OnStartScrolling();

    private void AfterTransition()
    {
        Clear();
        _listener.AfterScrollingTo(_currentObject!);
    }

    private void ActivateStaticNeighbors()
    {
        // Each round widens the window by one page per side: around page 3, two rounds add 2 and
        // 4, then 1 and 5.
        for (var i = 0; i < staticObjectsInScroll; i++) ActivateNeighbors();
    }

    private void ActivateNeighbors()
    {
        if (_objectsInScrollIndexes.Count == 0) return;

        var last = _objectsInScrollIndexes[^1];
        // At either end the clamp yields an index that is already listed, which ActivateNeighbor
        // skips. The last index is read before inserting on the left shifts the list.
        ActivateNeighbor(Math.Clamp(_objectsInScrollIndexes[0] - 1, 0, last), isFirst: true);
        ActivateNeighbor(Math.Clamp(last + 1, 0, _maxObjectsInScroll - 1), isFirst: false);
    }

    private void ActivateNeighbor(int index, bool isFirst)
    {
        if (index == CurrentObjectIndex || _objectsInScrollIndexes.Contains(index) || !IsPage(CurrentObjectIndex + (isFirst ? -1 : 1))) return;

        var page = _listener.GetObject(index);
        _listener.Activate(page, _destinationPosition + _oneScrollDistance * (index - CurrentObjectIndex));
        // Inserting at the front or the back keeps the window in index order.
        AddObjectIfNotExist(page, index, isFirst ? 0 : _objectsInScroll.Count);
    }

    private void AddObjectIfNotExist(T page, int index, int place)
    {
        if (_objectsInScroll.Contains(page)) return;

        _objectsInScroll.Insert(place, page);
        _objectsInScrollIndexes.Insert(place, index);
    }

    /// <summary>Keeps the current page and so many on each side of it.</summary>
    private void RemoveObjects(int range)
    {
        var place = _currentObject is null ? -1 : _objectsInScroll.IndexOf(_currentObject);
        if (place < 0)
        {
            RemoveAllObjects();
            return;
        }

        var kept = _objectsInScroll.GetObjectsInRange(place, range);
        // The same place and range are used for both lists, so pages and indexes still match.
        var keptIndexes = _objectsInScrollIndexes.GetObjectsInRange(place, range);
        var removed = _objectsInScroll.FindAll(page => !kept.Contains(page));
        ForgetObjects();
        _objectsInScroll.AddRange(kept);
        _objectsInScrollIndexes.AddRange(keptIndexes);
        // Called after the lists are rebuilt, so a listener that calls back finds the trimmed
        // window.
        _listener.RemoveObjects(removed);
    }

    private void RemoveAllObjects()
    {
        // Copied first, because ForgetObjects empties the list that the listener needs.
        List<T> removed = [.. _objectsInScroll];
        ForgetObjects();
        _listener.RemoveObjects(removed);
    }

    private void ForgetObjects()
    {
        _objectsInScroll.Clear();
        _objectsInScrollIndexes.Clear();
    }

    private bool IsPage(int index) => index >= 0 && index < _maxObjectsInScroll;
}

/// <summary>A pager of which a drag across the screen moves one page.</summary>
public abstract class AnalogPageScrollCanvas<T> : AnalogPageScroll<T> where T : class
{
    /// <summary>
    /// Uses the distance given to Initialize, so dragging across half the screen moves the content
    /// half a page.
    /// </summary>
    protected override float ScreenWidth => OneScrollDistance.X;
}

public sealed class SceneNodesScroll : AnalogPageScrollCanvas<Node>;
