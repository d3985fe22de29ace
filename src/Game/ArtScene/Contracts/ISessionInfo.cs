namespace Orvane.ArtScene;

/// <summary>Facts of the session by name.</summary>
public interface ISessionInfo
{
    bool HasKey(string key);
    T GetSessionObject<T>(string key);
}
