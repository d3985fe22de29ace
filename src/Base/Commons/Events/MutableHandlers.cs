namespace Orvane.Commons;

/// <summary>
/// The handlers of an event in registration order. Handlers may come and go while a dispatch runs: it goes on over
/// the list that it began with, and the changes count from the next dispatch on.
/// </summary>
internal sealed class MutableHandlers<T> where T : Delegate
{
    private List<T>? _mutableHandlers;
    private List<T> _handlers = [];
    private bool _isInvoking;
    private int _runningWalks;

    public bool IsEmpty => _handlers.Count == 0;

    /// <summary>Begins a dispatch. It ends with the loop that walks the result, also when a handler fails.</summary>
    public Walk Dispatch() => new(this);

    public void RegisterHandler(T action) => GetMutableHandlers().Add(action);

    public bool UnregisterHandler(T action) => GetMutableHandlers().Remove(action);

    private List<T> GetMutableHandlers()
    {
        if (_isInvoking) return _mutableHandlers ??= [.. _handlers];

        // A dispatch that a handler started has ended, but the outer one still walks its list.
        if (_runningWalks > 0) _handlers = [.. _handlers];
        return _handlers;
    }

    private void EndDispatch()
    {
        _runningWalks--;
        _isInvoking = false;
        if (_mutableHandlers is null) return;

        _handlers = _mutableHandlers;
        _mutableHandlers = null;
    }

    public struct Walk : IDisposable
    {
        private readonly MutableHandlers<T> _owner;
        private readonly List<T> _list;
        private int _next;

        internal Walk(MutableHandlers<T> owner)
        {
            _owner = owner;
            _list = owner._handlers;
            owner._isInvoking = true;
            owner._runningWalks++;
        }

        public T Current { get; private set; } = null!;

        public readonly Walk GetEnumerator() => this;

        public bool MoveNext()
        {
            if (_next >= _list.Count) return false;

            Current = _list[_next++];
            return true;
        }

        public readonly void Dispose() => _owner.EndDispatch();
    }
}
