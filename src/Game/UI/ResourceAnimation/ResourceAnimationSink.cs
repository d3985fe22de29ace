using System.Numerics;
using Orvane.Engine;

namespace Orvane.UI;

/// <summary>Where gained things fly to.</summary>
public interface IResourceAnimationSink
{
    /// <summary>In screen pixels.</summary>
    Vector2 Position { get; }

    /// <summary>A flight has begun, and is over after so many seconds at the latest.</summary>
    void StartAnimation(float duration);

    void UpdateAnimationProgress(float progress);
}

/// <summary>Holds the value that a counter shows while a gain is still on its way.</summary>
public sealed class ResourceAnimationSink(Func<int> valueProvider) : OrvaneObject
{
    private int initialValue;

    public OrvaneEventSource OnChanged { get; set; } = new();
    public int CurrentValue { get; private set; }
    public bool IsAnimating { get; private set; }

    /// <summary>Of two holds that overlap, the one that ends first lets the counter go.</summary>
    public void StartAnimation(float duration)
    {
        if (!IsAnimating) initialValue = CurrentValue = valueProvider();
        IsAnimating = true;
        OnChanged.Invoke();
        Async.RunAfterTime(Release, duration);
    }

    public void UpdateAnimationProgress(float progress, int targetValue)
    {
        CurrentValue = (int)MathF.Round(initialValue + (targetValue - initialValue) * Math.Clamp(progress, 0, 1));
        OnChanged.Invoke();
    }

    private void Release()
    {
        IsAnimating = false;
        OnChanged.Invoke();
    }
}

/// <summary>The middle of the screen's upper edge.</summary>
public sealed class DefaultResourceAnimationSink : IResourceAnimationSink
{
    public static Vector2 TopCenter => new(Screen.Width * 0.5f, Screen.Height);

    public Vector2 Position => TopCenter;

    public void StartAnimation(float duration) { }

    public void UpdateAnimationProgress(float progress) { }
}

/// <summary>Takes the points of the journey; it has no counter to hold.</summary>
public sealed class LotusAnimationSink : OrvaneSceneObject, IResourceAnimationSink
{
    public new Vector2 Position => this != null ? new(Node.Position.X, Node.Position.Y) : DefaultResourceAnimationSink.TopCenter;

    public void StartAnimation(float duration) { }

    public void UpdateAnimationProgress(float progress) { }
}
