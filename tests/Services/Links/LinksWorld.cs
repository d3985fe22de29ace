using Orvane.Engine;
using Orvane.Platform.Plugins;

namespace Orvane.Services.Tests;

/// <summary>The application's services on a phone with its plug-ins, a player, and a family of two games.</summary>
public sealed class LinksWorld : IDisposable
{
    public static readonly ApplicationInfoDto Jigsaw = new("PelmoraJigsaw", "com.orvanedale.jigsaw", "pelmorajigsaw", null, null, null, "Jigsaw", "Jigsaw");
    public static readonly ApplicationInfoDto Stranger = new("Stranger", "com.example.stranger", "https", null, null, null, "Stranger", "Stranger");

    private readonly LibraryWorld world = new();

    public LinksWorld()
    {
        NativePlugins.Register();
        Callbacks = Assets.Need<Template>("AppDependencies/NativeCallbacksProvider").Instantiate<NativeCallbacksProvider>(null);
        Orl.AddSpecificClass(new CommonHelper_Android());
        Orl.AddInterface<IPlayerAccountProvider>(Account);
        ChangedConfiguration.Set<ApplicationInfoConfig>(usual => usual with { ApplicationInfos = [Jigsaw, Stranger] });
        ChangedConfiguration.Set<AppOpenerConfig>(_ => new(AdapterPlatform.Android, "com.orvanedale.coloring"));
    }

    public HeadlessHost Host => world.Host;
    public NativeCallbacksProvider Callbacks { get; }
    public KeptAccount Account { get; } = new();

    public static string Log => string.Join('\n', OVL.GetCopyCache().Select(line => line.Message));

    public void Dispose() => world.Dispose();

    public sealed class KeptAccount : IPlayerAccountProvider
    {
        public PlayerAuthorizationId PlayerId { get; set; } = new("p1", "secret");
        public OrvaneEventSource OnPlayerAccountChanged { get; set; } = new();
    }
}
