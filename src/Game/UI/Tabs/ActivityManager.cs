namespace Orvane.UI;

/// <summary>What an activity is asked to show when it comes to the front.</summary>
public sealed class Intent
{
    public const string OpenCategory = "OpenCategory";
    public const string OpenArt = "OpenArt";
    public const string SkipBackButtonAction = "SkipBackButtonAction";
    public const string TabType = "TabType";

    private readonly Dictionary<string, string> _data = [];

    public void AddElement(string key, string value) => _data[key] = value;

    public string? GetElement(string key) => _data.GetValueOrDefault(key);
}

public interface IActivity : IDisposable
{
    IActivityController ActivityController { get; }
}

public interface IActivityController
{
    void Create();
    void Start();
    void Resume();
    void Restart();
    void Pause();
    void Stop();
    void Destroy();
    void SetIntent(Intent? intent);
}

public interface IActivitySpawner<in T>
{
    Task<IActivity> Spawn(T activity);
}

/// <summary>An activity that is its own controller and does nothing.</summary>
public class Activity : OrvaneObject, IActivity, IActivityController
{
    public IActivityController ActivityController => this;

    protected Intent? Intent { get; private set; }

    public virtual void Create() { }
    public virtual void Start() { }
    public virtual void Resume() { }
    public virtual void Restart() { }
    public virtual void Pause() { }
    public virtual void Stop() { }
    public virtual void Destroy() { }

    public void SetIntent(Intent? intent) => Intent = intent;

    protected override void OnDispose()
    {
        Destroy();
        base.OnDispose();
    }
}

/// <summary>Keeps screens of which one is in front. Each is made when it is first asked for. One load at a time.</summary>
public sealed class ActivityManager<T>(IActivitySpawner<T> activitySpawner) : OrvaneObject where T : notnull
{
    private readonly Dictionary<T, IActivity> _spawnedActivities = [];
    private readonly HashSet<T> _pausedActivities = [];
    private (T Key, IActivityController Controller)? _runningActivity;

    public Task Load(T activityToLoad) => LoadWithIntent(activityToLoad, null);

    public async Task LoadWithIntent(T activityToLoad, Intent? intent)
    {
        if (!_spawnedActivities.TryGetValue(activityToLoad, out var activity)) await Spawn(activityToLoad, intent);
        else if (_pausedActivities.Remove(activityToLoad)) Resume(activityToLoad, activity.ActivityController, intent);
        else Restart(activityToLoad, activity.ActivityController, intent);
    }

    public void Unload(T activityToUnload)
    {
        if (!_spawnedActivities.Remove(activityToUnload, out var activity)) return;

        _pausedActivities.Remove(activityToUnload);
        if (_runningActivity is { } running && running.Key.Equals(activityToUnload)) _runningActivity = null;
        activity.ActivityController.Stop();
        activity.ActivityController.Destroy();
        activity.Dispose();
    }

    protected override void OnDispose()
    {
        _runningActivity?.Controller.Pause();
        _runningActivity?.Controller.Stop();
        foreach (var activity in _spawnedActivities.Values) activity.Dispose();
        base.OnDispose();
    }

    private async Task Spawn(T key, Intent? intent)
    {
        SetRunningAside();
        var activity = _spawnedActivities[key] = await Async.WaitFor(activitySpawner.Spawn(key));
        var controller = activity.ActivityController;
        controller.SetIntent(intent);
        controller.Create();
        if (_runningActivity is { } running && !running.Key.Equals(key))
        {
            running.Controller.Stop();
            _pausedActivities.Remove(running.Key);
        }

        _runningActivity = (key, controller);
        controller.Start();
    }

    private void Resume(T key, IActivityController controller, Intent? intent)
    {
        SetRunningAside();
        controller.SetIntent(intent);
        controller.Resume();
        _runningActivity = (key, controller);
    }

    private void Restart(T key, IActivityController controller, Intent? intent)
    {
        if (_runningActivity is { } running && !running.Key.Equals(key))
        {
            running.Controller.Pause();
            running.Controller.Stop();
        }

        _runningActivity = (key, controller);
        controller.SetIntent(intent);
        controller.Restart();
    }

    private void SetRunningAside()
    {
        if (_runningActivity is not { } running) return;

        running.Controller.Pause();
        _pausedActivities.Add(running.Key);
    }
}
