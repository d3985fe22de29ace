namespace Orvane.Services;

/// <summary>Looks the applications of the family up. One that is not found is logged, and gives no value.</summary>
public interface IApplicationInfoProvider : IDisposable
{
    Optional<ApplicationInfoDto> GetApplicationInfoByGameplay(GameplaySkuType gameplayType);
    Optional<ApplicationInfoDto> GetCurrentApplicationInfo();
    Optional<ApplicationInfoDto> GetApplicationInfo(string applicationName);
    Optional<ApplicationInfoDto> GetApplicationInfoByGameID(string gameID);
}

/// <inheritdoc cref="IApplicationInfoProvider"/>
[AutoRegisterUseCase]
public sealed class ApplicationInfoProvider : OrvaneUseCase, IApplicationInfoProvider
{
    private static readonly Dictionary<GameplaySkuType, string> Names = new()
    {
        [GameplaySkuType.Coloring] = "PelmoraColoring",
        [GameplaySkuType.Jigsaw] = "PelmoraJigsaw",
        [GameplaySkuType.BlockJigsaw] = "BlockJigsaw",
        [GameplaySkuType.DiamondPainting] = "DiamondPainting",
        [GameplaySkuType.CrossStitch] = "CrossStitch",
    };

    [Inject] private readonly ApplicationInfoConfig config;

    public Optional<ApplicationInfoDto> GetApplicationInfoByGameplay(GameplaySkuType gameplayType)
    {
        if (Names.TryGetValue(gameplayType, out var name)) return GetApplicationInfo(name);

        OVL.Fatal($"Info for gameplay type not found: {gameplayType}");
        return new();
    }

    public Optional<ApplicationInfoDto> GetCurrentApplicationInfo() => GetApplicationInfoByGameplay(config.GameplayType);

    public Optional<ApplicationInfoDto> GetApplicationInfo(string applicationName) => Find(applicationName, info => info.ApplicationName);

    public Optional<ApplicationInfoDto> GetApplicationInfoByGameID(string gameID) => Find(gameID, info => info.BundleId);

    private Optional<ApplicationInfoDto> Find(string wanted, Func<ApplicationInfoDto, string?> keyOf)
    {
        var found = config.ApplicationInfos.FirstOrDefault(info => keyOf(info) == wanted);
        if (found is null) OVL.Fatal($"Info for {wanted} not found");
        return new(found);
    }
}
