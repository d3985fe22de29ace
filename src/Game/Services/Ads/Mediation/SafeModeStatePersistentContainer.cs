/*
 * Keeps two flags in preferences: the safe mode itself, and whether a developer has taken control
 * of it. Readers go through the interface, and writers through Set, where the source of the value
 * decides whether it counts.
 */
namespace Orvane.Services;

public interface ISafeModeStateProvider
{
    bool IsSafeMode { get; }
    bool IsDeveloperMode { get; }
}

public enum SafeModeStateProviderType
{
    DeveloperMode = 0,
    AdsConfig = 1,
}

/// <summary>The backend's safe-mode flag. Once a developer has set it, it stays as they set it.</summary>
public sealed class SafeModeStatePersistentContainer : ISafeModeStateProvider
{
    private readonly PrefsValue<bool> safeMode = new("SafeModeStatePersistentContainer_IsSafeMode", false);
    private readonly PrefsValue<bool> developerMode = new("SafeModeStatePersistentContainer_developerMode", false);

    public bool IsSafeMode => safeMode.Value;
    public bool IsDeveloperMode => developerMode.Value;

    public void Set(bool isSafeMode, SafeModeStateProviderType providerType)
    {
        // After Set(true, DeveloperMode), a later Set(false, AdsConfig) returns here and safe mode
        // stays true.
        if (providerType == SafeModeStateProviderType.DeveloperMode) developerMode.Value = true;
        else if (IsDeveloperMode) return;

        safeMode.Value = isSafeMode;
    }
}
