/*
 * Passes a flush request on to the shared analytics instance, and does nothing when there is none.
 */
using Orvane.Framework.Analytics;

namespace Orvane.RidevaZazer.Pelmora.Coloring.Gameplay.Service.Onboarding;

/// <inheritdoc cref="IFlushEvents"/>
[AutoRegisterUseCase]
public sealed class FlushEvents : OrvaneUseCase, IFlushEvents
{
    public void FlushAllEvents() => StaticInstance<IOrvaneAnalytics>.Instance?.FlushAllEvents();
}
