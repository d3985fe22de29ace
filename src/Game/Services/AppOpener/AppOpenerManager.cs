/*
 * Opens sister games and their store pages and lists the installed ones, through an adapter chosen
 * once, in the constructor. The overloads that take a GameplaySkuType look up the application with
 * Find and pass it to the overload for an ApplicationInfoDto. When Find gives null they do
 * nothing, or answer that the game is not installed.
 */
namespace Orvane.Services;

public interface IApplicationsInstallInfoProvider
{
    /// <summary>The package ids of the family's applications on this device, this one included.</summary>
    List<string> GetInstalledApplicationsIds();
}

/// <inheritdoc cref="IAppOpener"/>
[AutoRegister]
public sealed class AppOpenerManager : OrvaneObject, IAppOpener, IApplicationsInstallInfoProvider
{
    [Inject] private readonly AppOpenerConfig config;
    [Inject] private readonly ApplicationInfoConfig family;
    [AutoDispose] private readonly INativeAppOpener adapter;

    public AppOpenerManager()
    {
        if (!Enum.IsDefined(config.AdapterPlatform)) OVL.Fatal("Unknown platform!");
        // Editor has no arm of its own and gets the dummy adapter through the default one.
        adapter = config.AdapterPlatform switch
        {
            AdapterPlatform.iOS => new AppOpenerIOSAdapter(),
            AdapterPlatform.Android => new AppOpenerAndroidAdapter(),
            _ => new AppOpenerDummyAdapter(),
        };
    }

    public void OpenApp(GameplaySkuType gameplay)
    {
        if (Find(gameplay) is { } appInfo) OpenApp(appInfo);
    }

    public bool IsAppInstalled(GameplaySkuType gameplay) => Find(gameplay) is { } appInfo && IsAppInstalled(appInfo);

    public void OpenStore(GameplaySkuType gameplay, string referrerSource)
    {
        if (Find(gameplay) is { } appInfo) OpenStore(appInfo, referrerSource);
    }

    /// <summary>
    /// This application is the source, and referrerSource serves as both medium and campaign.
    /// </summary>
    public void OpenStore(ApplicationInfoDto applicationInfo, string referrerSource) =>
        adapter.OpenStore(applicationInfo, new ReferrerData(config.AppId, referrerSource, referrerSource));

    public bool IsAppInstalled(ApplicationInfoDto appInfo) => adapter.IsAppInstalled(appInfo);

    public void OpenApp(ApplicationInfoDto appInfo) => adapter.OpenApp(appInfo, "");

    /// <summary>
    /// Asks the adapter about each configured application and keeps their order; an installed one
    /// without a package id appears as an empty text.
    /// </summary>
    public List<string> GetInstalledApplicationsIds() => [.. family.ApplicationInfos.Where(IsAppInstalled).Select(app => app.BundleId ?? "")];

    private ApplicationInfoDto? Find(GameplaySkuType gameplay)
    {
        // A provider is created for each lookup and disposed on return.
        using var provider = CreateUseCase<IApplicationInfoProvider>();
        return provider.GetApplicationInfoByGameplay(gameplay).GetValueOrDefault();
    }
}
