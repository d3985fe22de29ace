using Orvane.Engine;

namespace Orvane.Bootstrap;

/// <summary>Announces that its scene is there. Whoever asked for the scene answers with the initialisation.</summary>
public abstract class GenericSceneInitializer<T1, T2> : OrvaneSceneObject
    where T1 : GenericSceneInitializer<T1, T2>
    where T2 : OrvaneSceneObject
{
    [Field] protected T2 manager = null!;

    /// <summary>Outlives all scenes: who joins has to leave.</summary>
    public static MutableAction<T1> OnEnter { get; } = new();

    protected override void OnStart() => OnEnter.Invoke((T1)this);
}
