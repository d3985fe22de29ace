using Orvane.Services;

namespace Orvane.Gameplays.Coloring;

/// <inheritdoc cref="IFlushEvents"/>
[AutoRegisterUseCase]
public sealed class FlushEvents : OrvaneUseCase, IFlushEvents
{
    public void FlushAllEvents() => CachedAnalytics.Instance!.Invoke(static () => StaticInstance<IOrvaneAnalytics>.Instance!.FlushAllEvents());
}
