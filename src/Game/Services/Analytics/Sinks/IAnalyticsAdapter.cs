/*
 * Sets the contract of analytics sinks and gives two bases for them. AnalyticsAdapter demands only
 * LogEvent and answers the other calls with defaults. AnalyticsAdapterDecorator forwards calls to
 * the sink it wraps and repeats that sink's two notifications through its own sources, so
 * decorators can be stacked and a listener needs only the outermost one.
 */
namespace Orvane.Services;

/// <summary>A sink of analytics events. Events reach it on the main thread, as the flat maps of <see cref="EventParametersGenerator"/>.</summary>
public interface IAnalyticsAdapter : IDisposable
{
    OrvaneEventSource<IReadOnlyDictionary<string, object>> OnEventOccur { get; set; }
    OrvaneEventSource<float, IReadOnlyDictionary<string, object>, LogTransactionType> OnTransactionOccur { get; set; }

    void SetUserID(string userID);
    void SetUserProperty(string name, object? value);
    void LogEvent(IReadOnlyDictionary<string, object> parameters);
    void LogTransaction(float income, IReadOnlyDictionary<string, object> customParams, LogTransactionType transactionType);
    void FlushEvents();
    void SetOptOut(bool optOut);
    void BeforeQuit();
}

/// <summary>A sink that cares for events, and for nothing else unless it says so.</summary>
public abstract class AnalyticsAdapter : OrvaneObject, IAnalyticsAdapter
{
    /// <summary>
    /// Initializers run before constructor bodies, so both sources exist when the decorator's
    /// constructor hands them to CreateHandler.
    /// </summary>
    public OrvaneEventSource<IReadOnlyDictionary<string, object>> OnEventOccur { get; set; } = new();
    public OrvaneEventSource<float, IReadOnlyDictionary<string, object>, LogTransactionType> OnTransactionOccur { get; set; } = new();

    public abstract void LogEvent(IReadOnlyDictionary<string, object> parameters);

    /// <summary>
    /// By default the income and the type are dropped and only the map is logged. A sink that needs
    /// them must override this, as FacebookAnalytics does.
    /// </summary>
    public virtual void LogTransaction(float income, IReadOnlyDictionary<string, object> customParams, LogTransactionType transactionType) =>
        LogEvent(customParams);

    public virtual void SetUserID(string userID) { }

    public virtual void SetUserProperty(string name, object? value) { }

    public virtual void FlushEvents() { }

    public virtual void SetOptOut(bool optOut) { }

    public virtual void BeforeQuit() { }
}

/// <summary>Stands before another sink, which it owns, and passes everything on.</summary>
public abstract class AnalyticsAdapterDecorator : AnalyticsAdapter
{
    private readonly IAnalyticsAdapter _targetAnalytic;

    protected AnalyticsAdapterDecorator(IAnalyticsAdapter target)
    {
        _targetAnalytic = target;
        // The decorator reports only what its target reports, so an event that a subclass holds
        // back is not announced either. Raising the sources again in a subclass would announce an
        // event twice.
        _targetAnalytic.OnEventOccur += CreateHandler(OnEventOccur);
        _targetAnalytic.OnTransactionOccur += CreateHandler(OnTransactionOccur);
    }

    /// <summary>
    /// Subclasses check or change the arguments and then call this through base; leaving out that
    /// call stops the event.
    /// </summary>
    public override void LogEvent(IReadOnlyDictionary<string, object> parameters) => _targetAnalytic.LogEvent(parameters);

    /// <summary>
    /// Goes to the target's LogTransaction, because the inherited default would turn the
    /// transaction into a plain event and lose its income.
    /// </summary>
    public override void LogTransaction(float income, IReadOnlyDictionary<string, object> customParams, LogTransactionType transactionType) =>
        _targetAnalytic.LogTransaction(income, customParams, transactionType);

    public override void SetUserID(string userID) => _targetAnalytic.SetUserID(userID);

    public override void SetUserProperty(string name, object? value) => _targetAnalytic.SetUserProperty(name, value);

    public override void FlushEvents() => _targetAnalytic.FlushEvents();

    public override void SetOptOut(bool optOut) => _targetAnalytic.SetOptOut(optOut);

    public override void BeforeQuit() => _targetAnalytic.BeforeQuit();

    protected override void OnDispose()
    {
        // The target is disposed with its decorator, so disposing the outermost one ends the whole
        // chain.
        _targetAnalytic.Dispose();
        base.OnDispose();
    }
}
