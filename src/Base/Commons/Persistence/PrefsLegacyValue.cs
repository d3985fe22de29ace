using Orvane.Engine;

namespace Orvane.Commons;

/// <summary>
/// A persistent value under a key that older versions wrote as a typed entry, which is taken over at the first load.
/// </summary>
public class PrefsLegacyValue<T>(string prefsKey, T defaultValue)
    : PrefsBase<T>(prefsKey, defaultValue, preload: true, autoSaveOnSet: true, new JsonWithGenericParser<T>())
{
    // An initialiser runs before the base constructor, whose preload already needs the field.
    private readonly ILegacyPersistence _legacyPersistence = new OrvaneDependency().GetDependency<ILegacyPersistence>();

    protected override T GetDataFromPrefs()
    {
        try
        {
            return base.GetDataFromPrefs();
        }
        catch (FormatException error)
        {
            // Only dates were ever kept as texts: any other text is no older value but a damaged one.
            if (typeof(T) != typeof(DateTime) && _legacyPersistence.ReadString(Key, null) is { Length: > 0 }) KeepAside();
            var value = (T)Convert(error);
            SaveDataToPrefs(value);
            return value;
        }
    }

    private object Convert(FormatException error)
    {
        if (typeof(T) == typeof(bool)) return _legacyPersistence.ReadInt(Key, 0) != 0;
        if (typeof(T) == typeof(int)) return _legacyPersistence.ReadInt(Key, 0);
        if (typeof(T) == typeof(string)) return _legacyPersistence.ReadString(Key, null) ?? "";
        if (typeof(T) == typeof(float)) return _legacyPersistence.ReadFloat(Key, 0);
        if (typeof(T) == typeof(DateTime))
        {
            return _legacyPersistence.Has(Key)
                ? DateTimeMethods.ReadIndependentDate(_legacyPersistence.ReadString(Key, null) ?? "")
                : DateTimeMethods.OldDate;
        }

        Log.Error($"PrefsLegacyValue. Incorrect argument in prefs: {typeof(T).Name}");
        throw new ArgumentException($"Incorrect argument in prefs: {typeof(T).Name}", error);
    }
}
