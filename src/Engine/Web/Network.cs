namespace Orvane.Engine;

/// <summary>What carries requests. The headless host puts one in its place that the test owns.</summary>
public interface INetwork
{
    /// <summary>Answers on the main thread.</summary>
    Task<WebResponse> Send(WebRequest request, CancellationToken token);
}

public static class Network
{
    public static INetwork Current { get; internal set; } = new HttpNetwork();

    /// <summary>How many requests wait for their answers.</summary>
    public static int Waiting { get; internal set; }
}
