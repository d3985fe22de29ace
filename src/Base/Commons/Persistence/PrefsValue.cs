namespace Orvane.Commons;

/// <summary>One persistent value, written at each change unless told otherwise.</summary>
public class PrefsValue<T>(string prefsKey, T defaultValue, bool preload = false, bool autoSaveOnSet = true)
    : PrefsBase<T>(prefsKey, defaultValue, preload, autoSaveOnSet, new JsonWithGenericParser<T>());
