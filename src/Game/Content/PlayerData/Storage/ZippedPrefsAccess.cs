using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Content;

/// <summary>One entry of the preferences that holds the zipped text as Base64.</summary>
/// <param name="suffix">Added to the entry's key, for a second copy.</param>
public class ZippedPrefsAccess(string suffix = "") : OrvaneObject, IRawDataAccess
{
    public const string DamagedSuffix = ".damaged";
    private const string ZIPPED_LOCAL_PLAYER_DATA = "ZIPPED_LOCAL_PLAYER_DATA";

    private readonly string key = ZIPPED_LOCAL_PLAYER_DATA + suffix;
    private int lastSave;

    [LogEvent("Cloud", "PlayerData", "SavingFailed")]
    public OrvaneEventSource OnSavingFailed { get; set; } = new();

    public static string GetProcessedDataToSave(string data) => Convert.ToBase64String(Zip.Archive(data));

    public void Save(string data, OnPlayerDataSavingEnd? onEnd = null)
    {
        lastSave++;
        Packed packed;
        try
        {
            packed = Pack(data);
        }
        catch (Exception error)
        {
            throw ReportPackingError(error);
        }

        Store(packed, onEnd);
    }

    public async Task SaveLater(JsonObject document, OnPlayerDataSavingEnd? onEnd = null)
    {
        var save = ++lastSave;
        Packed packed;
        try
        {
            packed = await Jobs.Run(() => Pack(document.ToString()));
        }
        catch (Exception error)
        {
            throw ReportPackingError(error);
        }

        if (save == lastSave) Store(packed, onEnd);
    }

    public string Get()
    {
        var stored = Preferences.GetText(key);
        if (stored.Length == 0) return "";

        try
        {
            return Unpack(stored);
        }
        catch (Exception error)
        {
            OVL.Fatal("An error has occurred while unpacking data! Message: " + error.Message);
            throw new InvalidDataException(error.Message, error);
        }
    }

    public Task<string> GetLater() => Preferences.GetText(key) is { Length: > 0 } stored ? Jobs.Run(() => Unpack(stored)) : Task.FromResult("");

    public void Clear()
    {
        lastSave++;
        Preferences.Remove(key);
    }

    public void KeepAside() => Preferences.SetText(key + DamagedSuffix, Preferences.GetText(key));

    private readonly record struct Packed(string Data, bool ReadsBack);

    private static Packed Pack(string data)
    {
        var packed = GetProcessedDataToSave(data);
        return new Packed(packed, Unpack(packed) == data);
    }

    private static string Unpack(string stored) =>
        Zip.UnArchive(Convert.FromBase64String(stored)) ?? throw new InvalidDataException("The archive does not hold the record.");

    private void Store(Packed packed, OnPlayerDataSavingEnd? onEnd)
    {
        Preferences.SetText(key, packed.Data);
        if (!packed.ReadsBack)
        {
            OnSavingFailed.Invoke();
            GetDependency<IRawDataSaveReporter>().ReportSavingFail();
        }

        onEnd?.Invoke(packed.Data);
    }

    private Exception ReportPackingError(Exception error)
    {
        OVL.Fatal("An error has occurred while packing data! Message: " + error.Message);
        return new InvalidDataException(error.Message, error);
    }
}
