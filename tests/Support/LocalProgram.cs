using System.Numerics;
using Orvane.Backend;
using Orvane.ContentMaker;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Platform.Deployment;
using Orvane.Platform.Plugins;

namespace Orvane.Tests;

/// <summary>All that the application finds when it begins, with a backend of its own and without window.</summary>
public sealed class LocalProgram : IDisposable
{
    private readonly LocalBackend backend;

    /// <param name="collections">Instead of the sample library.</param>
    public LocalProgram(IReadOnlyList<PlannedCollection>? collections = null)
    {
        Host = new HeadlessHost();
        Renderer.Start(new CountingDriver());
        // The first start asks for the configuration.
        var keys = new KeyRing(Path.Combine(PersistentData.Folder, "keys.json"));
        var content = collections is null ? SamplePictures.Folder : Path.Combine(PersistentData.Folder, "content");
        var today = DateOnly.FromDateTime(GameTime.UtcNow);
        Library = new SampleLibrary(content, name => keys[name], () => today) { Plan = day => collections ?? PlannedCollection.PlanFor(day) };
        backend = LocalBackend.Start(new LocalBackendOptions
        {
            SampleFolder = Path.Combine(PersistentData.AppData, "Backend"), ContentFolder = content, Library = Library, Keys = keys,
        });
        Host.Network.Answer("http://127.0.0.1", RealNetwork.Send);
        PersistentData.MadeAssets = Path.Combine(PersistentData.Folder, "made");
        new DeploymentAssets(name => keys[name], new Dictionary<string, string> { ["ip"] = backend.HostAndPort, ["game"] = "coloring" })
            .Make(Path.Combine(PersistentData.AppData, "Deployment"), PersistentData.MadeAssets);
        Assets.Variant = "Coloring";
        NativePlugins.Register();
        Greetings.None.KeepOthersAway();
    }

    public HeadlessHost Host { get; }

    public SampleLibrary Library { get; }

    public static void Touch(Vector2 at, TouchPhase phase, TouchKind kind)
    {
        Engine.Input.Report(0, at, phase, kind);
        if (kind == TouchKind.Stylus) Engine.Input.ReportPen(new Pen(phase, at, Pen.StrongestPressure / 2, MathF.PI / 2, 0, IsHovering: false));
    }

    public void Tap(Vector2 at, TouchKind kind = TouchKind.Finger)
    {
        Touch(at, TouchPhase.Began, kind);
        Host.Frame();
        Touch(at, TouchPhase.Ended, kind);
        Host.Frames(2);
    }

    public void Dispose()
    {
        Host.Dispose();
        backend.DisposeAsync().AsTask().Wait();
    }
}
