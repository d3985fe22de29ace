namespace Orvane.Commons;

/// <summary>Where code gets the authored data of a type from.</summary>
public static class CachedResourceDatabase<T> where T : class
{
    /// <summary>The data asset that is named after the type; none when there is no such asset.</summary>
    public static T? Get() => LoadDatabase(typeof(T).Name);

    public static T? Get(string customName) => LoadDatabase(customName);

    private static T? LoadDatabase(string name) =>
        CachedResourceDatabaseManager.IsInitialized && CachedResourceDatabaseManager.IsAlive
            ? CachedResourceDatabaseManager.Instance!.GetDatabase<T>(name)
            : DBLoaderFromResources.LoadFromResources<T>(name);
}
