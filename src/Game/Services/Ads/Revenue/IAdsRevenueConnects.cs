namespace Orvane.Services;

/// <summary>Hands the revenue of each ad that was seen to its logger.</summary>
public interface IAdsImpressionLogRevenueConnect : IDisposable
{
    void Connect();
}

/// <summary>Hands the revenue of each banner that was seen to its logger.</summary>
public interface IBannerImpressionLogRevenueConnect : IDisposable
{
    void Connect();
}

/// <summary>Counts the ads that the player has seen.</summary>
public interface IAdsCountLoggerConnect : IDisposable
{
    void Connect();
}
