using Orvane.Services;

namespace Orvane.Gameplays.Coloring;

/// <summary>Sends what is waiting in analytics now.</summary>
public interface IFlushEvents : IDisposable
{
    void FlushAllEvents();
}

/// <inheritdoc cref="IFlushEvents"/>
[AutoRegisterUseCase]
public sealed class FlushEvents : OrvaneUseCase, IFlushEvents
{
    public void FlushAllEvents() => CachedAnalytics.Instance!.Invoke(static () => StaticInstance<IOrvaneAnalytics>.Instance!.FlushAllEvents());
}
