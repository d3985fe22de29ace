namespace Orvane.Engine;

/// <summary>The running behaviours, each listed only for the callbacks that its class overrides.</summary>
internal sealed class BehaviourSet
{
    private readonly OrderedCalls physics = new();
    private readonly OrderedCalls updates = new();
    private readonly OrderedCalls lateUpdates = new();
    private readonly OrderedCalls layouts = new();
    private readonly OrderedCalls focus = new();
    private readonly OrderedCalls pause = new();
    private readonly Queue<Behaviour> starting = new();

    public void Add(Behaviour behaviour)
    {
        var kind = behaviour.Callbacks;
        if (kind.Starts && !behaviour.HasStarted) starting.Enqueue(behaviour);
        if (kind.StepsPhysics) physics.Add(behaviour);
        if (kind.Updates) updates.Add(behaviour);
        if (kind.UpdatesLate) lateUpdates.Add(behaviour);
        if (kind.LaysOut) layouts.Add(behaviour);
        if (kind.WatchesFocus) focus.Add(behaviour);
        if (kind.WatchesPause) pause.Add(behaviour);
    }

    public void Remove(Behaviour behaviour)
    {
        var kind = behaviour.Callbacks;
        if (kind.StepsPhysics) physics.Remove(behaviour);
        if (kind.Updates) updates.Remove(behaviour);
        if (kind.UpdatesLate) lateUpdates.Remove(behaviour);
        if (kind.LaysOut) layouts.Remove(behaviour);
        if (kind.WatchesFocus) focus.Remove(behaviour);
        if (kind.WatchesPause) pause.Remove(behaviour);
    }

    public void StepPhysics()
    {
        StartAll();
        physics.Call(static behaviour =>
        {
            if (HasStarted(behaviour)) behaviour.CallPhysicsStep();
        });
    }

    public void Update()
    {
        StartAll();
        updates.Call(static behaviour =>
        {
            if (HasStarted(behaviour)) behaviour.CallUpdate();
        });
    }

    public void UpdateLate() => lateUpdates.Call(static behaviour =>
    {
        if (HasStarted(behaviour)) behaviour.CallLateUpdate();
    });

    public void LayOut() => layouts.Call(static behaviour => behaviour.CallLayout());

    public void NotifyFocus(bool hasFocus)
    {
        if (hasFocus) focus.Call(static behaviour => behaviour.CallFocus(true));
        else focus.Call(static behaviour => behaviour.CallFocus(false));
    }

    public void NotifyPause(bool isPaused)
    {
        if (isPaused) pause.Call(static behaviour => behaviour.CallPause(true));
        else pause.Call(static behaviour => behaviour.CallPause(false));
    }

    private void StartAll()
    {
        for (var count = starting.Count; count > 0; count--)
        {
            var behaviour = starting.Dequeue();
            // Switched off before its start: it is queued again when it is switched on.
            if (behaviour.IsRunning) HasStarted(behaviour);
        }
    }

    /// <summary>Starts the behaviour before its first call, also one that another has made in this very step; whether it still runs.</summary>
    private static bool HasStarted(Behaviour behaviour)
    {
        if (behaviour.HasStarted) return true;

        behaviour.HasStarted = true;
        if (behaviour.Callbacks.Starts) Guarded.Run(behaviour, static started => started.CallStart());
        return behaviour.IsRunning;
    }

    /// <summary>Behaviours by their order; changes during a call hold from the next call on, removals at once.</summary>
    private sealed class OrderedCalls
    {
        private readonly List<Behaviour?> list = [];
        private readonly List<Behaviour> arriving = [];
        private bool isCalling;
        private bool hasGaps;

        public void Add(Behaviour behaviour)
        {
            if (isCalling) arriving.Add(behaviour);
            else Insert(behaviour);
        }

        public void Remove(Behaviour behaviour)
        {
            if (arriving.Remove(behaviour)) return;

            var place = list.IndexOf(behaviour);
            if (place < 0) return;

            list[place] = null;
            hasGaps = true;
        }

        public void Call(Action<Behaviour> callback)
        {
            if (hasGaps && !isCalling)
            {
                list.RemoveAll(static behaviour => behaviour is null);
                hasGaps = false;
            }

            var outermost = !isCalling;
            isCalling = true;
            for (var i = 0; i < list.Count; i++)
                if (list[i] is { } behaviour) Guarded.Run(behaviour, callback);
            if (!outermost) return;

            isCalling = false;
            foreach (var behaviour in arriving) Insert(behaviour);
            arriving.Clear();
        }

        private void Insert(Behaviour behaviour)
        {
            var order = behaviour.Callbacks.Order;
            var place = list.Count;
            while (place > 0 && (list[place - 1] is not { } before || before.Callbacks.Order > order)) place--;
            list.Insert(place, behaviour);
        }
    }
}
