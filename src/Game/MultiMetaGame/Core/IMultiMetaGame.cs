namespace Orvane.MultiMetaGame;

/// <summary>The journey that the five games share.</summary>
public interface IMultiMetaGame
{
    bool IsAvailable();
    bool IsItTooEarlyForUserJourney();
}
