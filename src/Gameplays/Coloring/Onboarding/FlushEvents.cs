using Orvane.Framework;

namespace Orvane.Gameplays.Coloring;

/// <inheritdoc cref="IFlushEvents"/>
[AutoRegisterUseCase]
public sealed class FlushEvents : OrvaneUseCase, IFlushEvents
{
    public void FlushAllEvents() => StaticInstance<IOrvaneAnalytics>.Instance?.FlushAllEvents();
}
