namespace Orvane.Configuration;

public interface IConfigurationNoConnectionProvider
{
    /// <summary>The start waits for a download that takes long.</summary>
    OrvaneEventSource OnBadConnection { get; }

    /// <summary>The download that the start waits for has failed.</summary>
    OrvaneEventSource OnNoConnection { get; }
}
