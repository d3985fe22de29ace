namespace Orvane.Framework;

public interface IGdprStatusProvider : IDisposable
{
    /// <summary>Until the player has been asked for consent, or need not be.</summary>
    Task WaitForGdprSuccess();
}
