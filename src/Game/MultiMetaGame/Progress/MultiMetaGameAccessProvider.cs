namespace Orvane.MultiMetaGame;

public interface IMultiMetaGameAccess : IDisposable
{
    bool IsMultiMetaGameAvailable();
}

/// <summary>Whether finished arts earn points: the player has begun the journey. Between two events they wait for the next one.</summary>
public interface IMultiMetaPelmoraAvailabilityProvider : IDisposable
{
    bool IsMultiMetaGameAvailable();
}

public interface IMultiMetaGameProgressionInfo : IDisposable
{
    bool HasAnyProgress();
}

[AutoRegisterUseCase]
public sealed class MultiMetaGameAccessProvider : OrvaneUseCase, IMultiMetaGameAccess
{
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;

    public bool IsMultiMetaGameAvailable() => _multiMetaGame.IsAvailable();
}

[AutoRegisterUseCase]
public sealed class MultiMetaGameProgressionInfo : OrvaneUseCase, IMultiMetaGameProgressionInfo
{
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;

    public bool HasAnyProgress() => _multiMetaGame.CurrentLevel != 1 || _multiMetaGame.GetLevelingEvent().GetValueOrDefault()?.PointsCollected > 0;
}

[AutoRegisterUseCase]
public sealed class MultiMetaPelmoraAvailabilityProvider : OrvaneUseCase, IMultiMetaPelmoraAvailabilityProvider
{
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;

    public bool IsMultiMetaGameAvailable()
    {
        if (!_multiMetaGame.IsAvailable()) return false;

        using var progression = CreateUseCase<IMultiMetaGameProgressionInfo>();
        if (progression.HasAnyProgress()) return true;

        using var tutorial = CreateUseCase<ITutorialState>();
        return tutorial.IsFinished();
    }
}
