namespace Orvane.MultiMetaGame;

public interface IMultiMetaGameAccess : IDisposable
{
    bool IsMultiMetaGameAvailable();
}

/// <summary>Whether finished arts earn points: there is an event, and the player has begun the journey.</summary>
public interface IMultiMetaPelmoraAvailabilityProvider : IDisposable
{
    bool IsMultiMetaGameAvailable();
}

public interface IMultiMetaGameProgressionInfo : IDisposable
{
    bool HasAnyProgress();
}
