namespace Orvane.Services;

public interface ILastUriDataProvider
{
    /// <summary>The link that brought the player here last.</summary>
    Optional<string> GetLastUriData();
}
