namespace Orvane.ArtScene;

/// <summary>Leads from a node that a ray has hit to the component that owns it.</summary>
public sealed class OrvaneBoardSceneComponent : OrvaneSceneObject
{
    public OrvaneComponent? TargetComponent { get; set; }
}
