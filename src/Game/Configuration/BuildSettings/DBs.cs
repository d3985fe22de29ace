/*
 * Gives static access to the data assets by type. Each property goes through the private Get,
 * which asks CachedResourceDatabase for the asset and throws if there is none, so callers need no
 * null check. Initialize resolves the manager of that cache.
 */
using Orvane.BusinessLogic;

namespace Orvane.Configuration;

/// <summary>The data assets of the build that most features ask for.</summary>
public class DBs : OrvaneSceneObject
{
    /// <summary>
    /// The property keeps no reference of its own; each read asks the cache again.
    /// </summary>
    public static LocalizationDB LocalizationDB => Get<LocalizationDB>();
    public static BuildSettingsDB BuildSettingsDB => Get<BuildSettingsDB>();
    public static GameConfigDB GameConfigDB => Get<GameConfigDB>();
    public static MenuViewsLayoutDB MenuViewsLayoutDB => Get<MenuViewsLayoutDB>();
    public static DeveloperDevicesDB DeveloperDevicesConfig => Get<DeveloperDevicesDB>();
    public static TooltipDB TooltipDB => Get<TooltipDB>();
    public static AESKeyDB AESKeyDB => Get<AESKeyDB>();
    public static CommonSettingsDB CommonSettingsDB => Get<CommonSettingsDB>();
    public static EconomyExperimentVariantDB EconomyExperimentVariantDB => Get<EconomyExperimentVariantDB>();
    public static UserCredentialsConfig UserCredentialsConfig => Get<UserCredentialsConfig>();
    public static OrvaneCloudEditorDB OrvaneCloudEditorDB => Get<OrvaneCloudEditorDB>();
    public static CommonVisualsDB CommonVisualsDB => Get<CommonVisualsDB>();
    public static JigsawIDsDB JigsawIDsDB => Get<JigsawIDsDB>();

    /// <summary>From here on each asset is loaded once.</summary>
    public new void Initialize() => Orl.Get<CachedResourceDatabaseManager>();

    /// <summary>
    /// Hides the inherited Get, so the properties above use this one. The type's name tells which
    /// asset is missing, as in 'DBs/TooltipDB'.
    /// </summary>
    private static new T Get<T>() where T : class =>
        CachedResourceDatabase<T>.Get() ?? throw new InvalidOperationException($"The asset 'DBs/{typeof(T).Name}' is missing.");
}
