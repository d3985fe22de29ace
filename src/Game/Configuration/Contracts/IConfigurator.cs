namespace Orvane.Configuration;

/// <summary>The finished configuration of a run.</summary>
public interface IConfigurator : IDisposable, IConfigurationProvider, IEventsProvider, IOrvaneRvTypeProvider;

/// <summary>Marks the object whose events concern the configuration.</summary>
public interface IEventsProvider;

public interface IOrvaneRvTypeProvider
{
    /// <summary>The bucket whose remote values are in use: "prod", "staging" or "test".</summary>
    string OrvaneRvBucket { get; }
}
