namespace Orvane.Gameplays.Coloring;

/// <summary>Where the picture lies in the world: to the right of the origin and below it.</summary>
public sealed class ArtTransform : OrvaneSceneObject
{
    /// <summary>Stands in the middle of the picture, so that it can grow and shrink around it.</summary>
    [Field] private Node artHolder = null!;

    [Field] private Node art = null!;

    public Node Transform => art;
    public Bounds Bounds { get; private set; }

    public new void Initialize()
    {
        var size = new Vector3(ArtMetaData.artSize.X, -ArtMetaData.artSize.Y, 0);
        Bounds = Bounds.Around(size / 2, Vector3.Abs(size));
        artHolder.Position = size / 2;
        art.SetParent(artHolder);
    }
}
