namespace Orvane.Commons;

/// <summary>Loads each data asset once in a run, also when it turns out to be missing.</summary>
public class CachedResourceDatabaseManager : StaticInstance<CachedResourceDatabaseManager>
{
    private readonly Dictionary<string, object?> _databases = [];

    public CachedResourceDatabaseManager()
    {
        if (IsInitialized) OVL.Error(nameof(CachedResourceDatabaseManager) + " already initialized");
        Initialize(this);
    }

    public T? GetDatabase<T>(string customName) where T : class => GetDatabaseByName<T>(customName);

    private T? GetDatabaseByName<T>(string name) where T : class
    {
        if (!_databases.TryGetValue(name, out var database))
            _databases[name] = database = DBLoaderFromResources.LoadFromResources<T>(name);
        return (T?)database;
    }
}
