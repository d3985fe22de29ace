namespace Orvane.Gameplays.Coloring;

public sealed class TrailObjectMover : OrvaneSceneObject
{
    [Field] private Node _trailObject = null!;

    public void Move(Vector3 position) => _trailObject.Position = position with { Z = _trailObject.Position.Z };
}
