using Orvane.ArtScene;
using Orvane.Engine;

namespace Orvane.Bootstrap;

/// <summary>What a gameplay's scene gives to the scene around it.</summary>
public interface ISpecificGameplayContractProvider
{
    IGameplayBuilder GetGameplayBuilder();
    IGameplayRunner GetGameplayRunner();
}

/// <summary>Announces a gameplay's scene, and hands out the gameplay.</summary>
public class GenericGameplayInitializer : OrvaneSceneObject, ISpecificGameplayContractProvider
{
    // The root of the gameplay, which is both builder and runner.
    [Field] private OrvaneSceneObject specificGameplayBuilder = null!;

    /// <inheritdoc cref="GenericSceneInitializer{T1,T2}.OnEnter"/>
    public static MutableAction<ISpecificGameplayContractProvider> OnEnter { get; } = new();

    public IGameplayBuilder GetGameplayBuilder() => GetRootAs<IGameplayBuilder>();

    public IGameplayRunner GetGameplayRunner() => GetRootAs<IGameplayRunner>();

    protected override void OnStart() => OnEnter.Invoke(this);

    private T GetRootAs<T>() where T : class => specificGameplayBuilder as T
        ?? throw new ArgumentException("Specific gameplay build must implement IGameplayBuilder and IGameplayRunner");
}
