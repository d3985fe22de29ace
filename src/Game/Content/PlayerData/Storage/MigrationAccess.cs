using Orvane.Engine.Json;

namespace Orvane.Content;

/// <summary>Moves the text once from where older versions kept it to the new place. Where that fails, the old place serves on.</summary>
public class MigrationAccess : OrvaneObject, IRawDataAccess
{
    [AutoDispose] private readonly IRawDataAccess _selectedAccess;

    public MigrationAccess(IRawDataAccess target, IRawDataAccess legacy)
    {
        if (legacy.Get().Length == 0)
        {
            legacy.Dispose();
            _selectedAccess = target;
            return;
        }

        if (HoldsData(target))
        {
            const string Message = "Main and legacy player data accesses are not empty";
            OVL.Error(Message);
            GetDependency<ICrashReporterLogger>().LogException(Message);
            target.KeepAside();
            target.Clear();
        }

        _selectedAccess = TryMigrateAndGetAccess(target, legacy);
        (_selectedAccess == target ? legacy : target).Dispose();
    }

    /// <summary>With the names of the new and the old place.</summary>
    [LogEvent("Cloud", "PlayerData", "MigrationFailed", ["newAccessType", "previousAccessType"])]
    public OrvaneEventSource<string, string> OnMigrationFailed { get; set; } = new();

    /// <inheritdoc cref="OnMigrationFailed"/>
    [LogEvent("Cloud", "PlayerData", "MigrationCompleted", ["newAccessType", "previousAccessType"])]
    public OrvaneEventSource<string, string> OnMigrationCompleted { get; set; } = new();

    public void Save(string data, OnPlayerDataSavingEnd? onEnd = null) => _selectedAccess.Save(data, onEnd);

    public Task SaveLater(JsonObject document, OnPlayerDataSavingEnd? onEnd = null) => _selectedAccess.SaveLater(document, onEnd);

    public string Get() => _selectedAccess.Get();

    public Task<string> GetLater() => _selectedAccess.GetLater();

    public void Clear() => _selectedAccess.Clear();

    public void KeepAside() => _selectedAccess.KeepAside();

    private static bool HoldsData(IRawDataAccess access)
    {
        try
        {
            return access.Get().Length > 0;
        }
        catch (InvalidDataException)
        {
            return true;
        }
    }

    private IRawDataAccess TryMigrateAndGetAccess(IRawDataAccess target, IRawDataAccess legacy)
    {
        try
        {
            TryMigrateData(target, legacy);
            return target;
        }
        catch (Exception error)
        {
            OnMigrationFailed.Invoke(target.GetType().Name, legacy.GetType().Name);
            GetDependency<ICrashReporterLogger>().LogException(error);
            return legacy;
        }
    }

    private void TryMigrateData(IRawDataAccess target, IRawDataAccess legacy)
    {
        var data = legacy.Get();
        target.Save(data);
        if (target.Get() != data)
        {
            target.Clear();
            throw new InvalidDataException("MainAccess data is malformed after save and read when migrating");
        }

        legacy.Clear();
        OnMigrationCompleted.Invoke(target.GetType().Name, legacy.GetType().Name);
    }
}
