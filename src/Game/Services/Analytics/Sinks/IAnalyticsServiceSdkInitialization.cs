namespace Orvane.Services;

/// <summary>Tells when the kit behind analytics, crash reports and push messages has started.</summary>
public interface IAnalyticsServiceSdkInitialization
{
    bool IsReadyToUse { get; }

    /// <summary>Raised once, when it has become ready.</summary>
    OrvaneEventSource OnInitialized { get; set; }
}
