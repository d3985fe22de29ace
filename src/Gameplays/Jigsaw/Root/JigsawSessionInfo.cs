using Orvane.ArtScene;

namespace Orvane.Gameplays.Jigsaw;

public interface IJigsawSessionInfo
{
    bool HasKey(string key);
    T GetSessionObject<T>(string key);
}

/// <summary>What the jigsaw may know of the session.</summary>
public sealed class JigsawSessionInfo(ISessionInfo session) : IJigsawSessionInfo
{
    public bool HasKey(string key) => session.HasKey(key);
    public T GetSessionObject<T>(string key) => session.GetSessionObject<T>(key);
}
