using Orvane.Configuration;

namespace Orvane.Bootstrap;

/// <summary>Knows the scene of the build's gameplay, and tells when it is there.</summary>
public sealed class SpecificGameplayProvider : IDisposable
{
    public SpecificGameplayProvider(GameplayType gameplayType)
    {
        SceneName = GameplayScenes.Of(gameplayType);
        GenericGameplayInitializer.OnEnter.Add(OnEnter.Invoke);
    }

    public SceneNames SceneName { get; }

    public OrvaneEventSource<ISpecificGameplayContractProvider> OnEnter { get; } = new();

    public void Dispose() => GenericGameplayInitializer.OnEnter.Remove(OnEnter.Invoke);
}
