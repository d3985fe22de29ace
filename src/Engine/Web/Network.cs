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

    /// <summary>A name for a server whose address changes from run to run, for what is kept longer: settings, cached answers.</summary>
    public static (string Name, string Address)? Alias { get; set; }

    /// <summary>The text with the real address wherever the alias stands.</summary>
    public static string Resolve(string text) => Alias is var (name, address) ? text.Replace(name, address, StringComparison.Ordinal) : text;

    /// <summary>How many requests wait for their answers.</summary>
    public static int Waiting { get; internal set; }
}
