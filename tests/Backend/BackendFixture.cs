using Orvane.Engine;

namespace Orvane.Backend.Tests;

/// <summary>A running backend over folders of its own.</summary>
public sealed class BackendFixture : IAsyncLifetime
{
    public string Folder { get; } = Directory.CreateTempSubdirectory("orvane-backend-").FullName;
    public LocalBackend Backend { get; private set; } = null!;
    public HttpClient Client { get; private set; } = null!;
    public LocalBackendOptions Options { get; private set; } = null!;
    public KeyRing Keys { get; private set; } = null!;

    public string TroublesFile => Path.Combine(Folder, "troubles.json");

    public ValueTask InitializeAsync()
    {
        Write("samples/remote-values.json", """{ "country": "fr", /* a note */ "OrvaneAdEnable": true, }""");
        Write("samples/remote-values.app.jigsaw.json", """{ "country": "de" }""");
        Write("samples/localizations/prod.csv", "Key,English\nCommon/ok,OK\n");
        Write("samples/featured-galleries.json", """{ "app.jigsaw": "far_away" }""");
        Write("samples/devices/android_devices_info_v2.json", "[]");
        Keys = new KeyRing(Path.Combine(Folder, "keys.json"));

        Options = new LocalBackendOptions
        {
            SampleFolder = Path.Combine(Folder, "samples"),
            ContentFolder = Path.Combine(Folder, "content"),
            Keys = Keys,
            TroublesFile = TroublesFile,
        };
        // No wait for Ready: the first request of every test may come before the web host stands.
        Backend = LocalBackend.Start(Options);
        Client = new HttpClient { BaseAddress = Backend.Address };
        return ValueTask.CompletedTask;
    }

    public async ValueTask DisposeAsync()
    {
        Client.Dispose();
        await Backend.DisposeAsync();
        HeadlessHost.DeleteAfterWork(Folder);
    }

    private void Write(string path, string text)
    {
        var file = Path.Combine(Folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
