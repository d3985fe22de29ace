namespace Orvane.ArtScene;

/// <inheritdoc cref="ISessionInfo"/>
public sealed class SessionObjectProvider : ISessionInfo
{
    private readonly Dictionary<string, object?> _objects = [];

    public static SessionObjectProvider CreateInstance(string userId)
    {
        var provider = new SessionObjectProvider();
        provider.AddObject("UserID", userId);
        provider.AddObject("AppID", Configuration.Sku.RunningGame.GetAppBundleID());
        return provider;
    }

    public void AddObject<T>(string key, T value) => _objects.Add(key, value);
    public bool HasKey(string key) => _objects.ContainsKey(key);
    public T GetSessionObject<T>(string key) => (T)_objects[key]!;
}
