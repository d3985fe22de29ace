using Orvane.Engine;

namespace Orvane.Services.Monitors;

public interface IFpsTracker : IDisposable
{
    /// <summary>Begins anew, with this rate as the answer until the first window has passed.</summary>
    void ResetTrack(float target);

    /// <summary>The mean of the last whole window.</summary>
    float SmoothStepFps { get; }
}

/// <summary>Averages the frame rate over windows of five and a half seconds.</summary>
[AutoRegisterUseCase]
public class FpsTracker : OrvaneUseCase, IFpsTracker
{
    private const float _updateInterval = 5.5f;

    private float _smoothedFps = 30;
    private float accum;
    private int frames;
    private float timer;

    public FpsTracker() => Async.Run(Track);

    public float SmoothStepFps => _smoothedFps;

    public void ResetTrack(float target)
    {
        _smoothedFps = target;
        BeginWindow();
    }

    private Task Track()
    {
        Count(GameTime.UnscaledDelta);
        return Async.EachFrame(() => Count(GameTime.UnscaledDelta));
    }

    private void Count(float frameTime)
    {
        // One frame without duration would make the whole window infinite.
        if (frameTime <= 0) return;

        frames++;
        accum += GameTime.Scale / frameTime;
        timer += frameTime;
        if (timer < _updateInterval) return;

        _smoothedFps = accum / frames;
        BeginWindow();
    }

    private void BeginWindow() => (accum, frames, timer) = (0, 0, 0);
}
