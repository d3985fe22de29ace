namespace Orvane.Backend.Tests;

/// <summary>Each test has a backend to itself, and sets its clock.</summary>
public abstract class EndpointWorld : IAsyncDisposable
{
    private protected readonly string folder = Directory.CreateTempSubdirectory("orvane-endpoint-").FullName;
    private protected readonly LocalBackendOptions options;
    private protected readonly LocalBackend backend;
    private protected readonly HttpClient client;
    private protected DateTime now = new(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc);

    /// <param name="route">Where the client's addresses begin.</param>
    /// <param name="samples">What the makers' files hold, by name.</param>
    protected EndpointWorld(string route, params (string Name, string Text)[] samples)
    {
        foreach (var (name, text) in samples) File.WriteAllText(Path.Combine(folder, name), text);
        options = new() { SampleFolder = folder, ContentFolder = folder, Keys = new KeyRing(Path.Combine(folder, "keys.json")), Clock = () => now };
        backend = LocalBackend.Start(options);
        client = new HttpClient { BaseAddress = new Uri(backend.Address, route) };
    }

    public async ValueTask DisposeAsync()
    {
        client.Dispose();
        await backend.DisposeAsync();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
