/*
 * Starts the flight of the experience through an animation use case and books the value through
 * the experience transaction, which also handles the levels. The two are independent: the booking
 * does not wait for the flight to land. The start event of the animation is passed on to listeners
 * here.
 */
using System.Numerics;

namespace Orvane.BusinessLogic;

/// <summary>Gives experience at once, and lets it fly from a point of the screen into the level counter.</summary>
public interface IAddExperienceUseCase : IDisposable
{
    /// <inheritdoc cref="IAddResourceAnimation.OnResourceAnimationStarted"/>
    OrvaneEventSource OnResourceAnimationStarted { get; set; }

    void AddExp(int value, Vector2 position, bool useDelay);
}

/// <inheritdoc cref="IAddExperienceUseCase"/>
[AutoRegisterUseCase]
public class AddExperienceUseCase : OrvaneUseCase, IAddExperienceUseCase
{
    [Inject] private readonly IAddExpTransaction _addExpTransaction = null!;
    [AutoDispose] private readonly IAddResourceAnimation _addResourceAnimation;

    public AddExperienceUseCase()
    {
        // Made here and not injected, so this use case owns it and AutoDispose ends it together
        // with its owner.
        _addResourceAnimation = CreateUseCase<IAddResourceAnimation>();
        _addResourceAnimation.OnResourceAnimationStarted += CreateHandler(OnResourceAnimationStarted);
    }

    public OrvaneEventSource OnResourceAnimationStarted { get; set; } = new();

    public void AddExp(int value, Vector2 position, bool useDelay)
    {
        _addResourceAnimation.AddResource(ResourceType.EXPERIENCE, value, position, useDelay);
        // Reached also when the animation finds no sink, because that is only logged; the player
        // gets the experience without a flight.
        _addExpTransaction.AddExp(value);
    }
}
