using System.Numerics;
using Orvane.BusinessLogic;

namespace Orvane.MultiMetaGame;

/// <inheritdoc cref="IEventPointsAdd"/>
[AutoRegisterUseCase]
public sealed class EventAddProgress : OrvaneUseCase, IEventPointsAdd
{
    [Inject] private readonly IProgressMultiMetaGameLevelingEvent _levelingEvent = null!;
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;
    [AutoDispose] private readonly IAddResourceAnimation _addResourceAnimation;

    public EventAddProgress()
    {
        _addResourceAnimation = CreateUseCase<IAddResourceAnimation>();
        _addResourceAnimation.OnResourceAnimationStarted += CreateHandler(OnResourceAnimationStarted);
    }

    public OrvaneEventSource OnResourceAnimationStarted { get; set; } = new();

    public bool IsMultiMetaGameAvailable() => _multiMetaGame.IsAvailable();

    public void AddPoints(int points) => _levelingEvent.AddPoints(points);

    public void AddPointsWithAnimation(int points, Vector2 startPosition, bool useDelay)
    {
        RunOnlyAnimation(points, startPosition, useDelay);
        AddPoints(points);
    }

    public void RunOnlyAnimation(int points, Vector2 startPosition, bool useDelay) =>
        _addResourceAnimation.AddResource(ResourceType.LOTUSES, points, startPosition, useDelay);
}
