using System.Numerics;
using Orvane.UI;

namespace Orvane.BusinessLogic;

/// <summary>What a player can win.</summary>
public enum ResourceType
{
    COINS = 0,
    EXPERIENCE = 1,

    /// <summary>The points of the journey.</summary>
    LOTUSES = 2,
}

/// <summary>Lets a reward fly from a point of the screen into its counter. Giving it is the caller's work.</summary>
public interface IAddResourceAnimation : IDisposable
{
    /// <summary>The last of all waiting flights has started, whoever asked for it.</summary>
    OrvaneEventSource OnResourceAnimationStarted { get; set; }

    /// <param name="useDelay">Waits a little for each flight that is under way.</param>
    void AddResource(ResourceType resourceType, int amount, Vector2 position, bool useDelay);
}

/// <inheritdoc cref="IAddResourceAnimation"/>
[AutoRegisterUseCase]
public class AddResourceAnimation : OrvaneUseCase, IAddResourceAnimation
{
    [Inject] private readonly IAnimationEffectsCanvas _animationService = null!;
    [Inject] private readonly IAnimationSinkProvider _animationSinkProvider = null!;

    public AddResourceAnimation() => _animationService.OnLastResourceAnimationStarted += CreateHandler(OnResourceAnimationStarted);

    public OrvaneEventSource OnResourceAnimationStarted { get; set; } = new();

    public void AddResource(ResourceType resourceType, int amount, Vector2 position, bool useDelay)
    {
        if (_animationSinkProvider.GetAnimationSink(resourceType).GetValueOrDefault() is not { } sink)
        {
            OVL.Error($"No animation sink for resource type {resourceType} at the moment!");
            return;
        }

        _animationService.AddAnimation(() =>
        {
            var animation = CreateComponent<IResourceAnimation>();
            animation.Initialize(resourceType, amount, position, sink);
            return animation;
        }, useDelay);
    }
}
