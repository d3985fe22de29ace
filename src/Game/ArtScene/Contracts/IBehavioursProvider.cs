namespace Orvane.ArtScene;

/// <summary>Switches of a gameplay by name.</summary>
public interface IBehavioursProvider
{
    bool TryGet<T>(string key, out T? result);
}
