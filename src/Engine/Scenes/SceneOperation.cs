namespace Orvane.Engine;

/// <summary>A scene on its way in, or out.</summary>
public sealed class SceneOperation
{
    private readonly TaskCompletionSource<Scene?> ended = new();
    private Action<SceneOperation>? completed;

    internal SceneOperation(string name, bool isLoading) => (Name, IsLoading) = (name, isLoading);

    public string Name { get; }
    public bool IsLoading { get; }

    /// <summary>Held back, a loaded scene waits at a progress of 0.9 until it may begin.</summary>
    public bool AllowsActivation { get; set; } = true;

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; internal set; }

    public bool IsDone { get; private set; }

    /// <summary>The loaded scene, once it is there.</summary>
    public Scene? Scene { get; private set; }

    /// <summary>Ends with the operation.</summary>
    public Task Task => ended.Task;

    /// <summary>Raised once, in the order in which listeners came; at once when all is done already.</summary>
    public event Action<SceneOperation>? Completed
    {
        add
        {
            if (IsDone) value?.Invoke(this);
            else completed += value;
        }
        remove => completed -= value;
    }

    internal List<Node>? Roots { get; set; }

    internal void Finish(Scene? scene)
    {
        (Scene, Progress, IsDone) = (scene, 1, true);
        Guarded.Raise(completed, this);
        ended.TrySetResult(scene);
    }

    internal void Fail(Exception exception)
    {
        IsDone = true;
        Log.Error(exception is AssetException ? exception.Message : exception.ToString());
        ended.TrySetException(exception);
        // Told already: who awaits the task hears of it again, who does not need not.
        _ = ended.Task.Exception;
    }
}
