using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>Tells the time while there is no clock service yet: that one needs the configuration, which is being built.</summary>
internal sealed class DirectClock : IClock
{
    public DateTime UtcTime => GameTime.UtcNow;
    public DateTime LocalTime => GameTime.LocalNow;

    public CancellationTokenSource CallAfterTime(Action callback, TimeSpan span) => throw new NotImplementedException();

    public CancellationTokenSource CallAfterFrame(Action callback) => throw new NotImplementedException();
}
