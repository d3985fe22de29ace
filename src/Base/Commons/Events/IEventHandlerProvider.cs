namespace Orvane.Commons;

/// <summary>Makes subscriptions that belong to this object and end with it.</summary>
public interface IEventHandlerProvider
{
    EventSink CreateHandler(Action action, HandlersReleaseTrigger? releaseTrigger = null);

    EventSink<T> CreateHandler<T>(Action<T> action, HandlersReleaseTrigger? releaseTrigger = null);

    EventSink<T1, T2> CreateHandler<T1, T2>(Action<T1, T2> action, HandlersReleaseTrigger? releaseTrigger = null);
}
