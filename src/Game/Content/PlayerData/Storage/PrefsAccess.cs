using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Content;

/// <summary>The plain form, which older versions wrote.</summary>
public class PrefsAccess : OrvaneObject, IRawDataAccess
{
    private const string CLOUD_DATA = "CLOUD_DATA";

    public void Save(string data, OnPlayerDataSavingEnd? onEnd = null)
    {
        Preferences.SetText(CLOUD_DATA, data);
        onEnd?.Invoke(data);
    }

    public Task SaveLater(JsonObject document, OnPlayerDataSavingEnd? onEnd = null)
    {
        Save(document.ToString(), onEnd);
        return Task.CompletedTask;
    }

    public string Get() => Preferences.GetText(CLOUD_DATA);

    public void Clear() => Preferences.Remove(CLOUD_DATA);

    public void KeepAside() => Preferences.SetText(CLOUD_DATA + ZippedPrefsAccess.DamagedSuffix, Get());
}
