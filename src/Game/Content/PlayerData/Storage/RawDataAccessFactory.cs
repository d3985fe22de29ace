namespace Orvane.Content;

/// <summary>Chooses where the record of this device is stored.</summary>
public class RawDataAccessFactory : OrvaneObject
{
    [Inject] private readonly PlayerDataConfig _config;

    public IRawDataAccess Create()
    {
        switch (_config.AccessMethod)
        {
            case AccessMethod.Migration: return CreateMigrationAccess();
            case AccessMethod.Prefs: return new PrefsAccess();
            default:
                OVL.Error("Unsupported access method!");
                return new PrefsAccess();
        }
    }

    private static IRawDataAccess CreateMigrationAccess() => new MigrationAccess(new ZippedPrefsAccess(), new PrefsAccess());
}
