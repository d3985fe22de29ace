namespace Orvane.Gameplays.Puzzles;

/// <summary>Frees a puzzle's meshes and textures on the graphics card together with its scene, whoever may still hold them.</summary>
public sealed class ContentKeeper : Behaviour
{
    private EngineObject?[] kept = [];

    public static void Keep(ContentProvider content)
    {
        var (lines, paperMask, picture) = content.TexturesData;
        new Node("PuzzleContent").Add<ContentKeeper>().kept =
            [lines, paperMask, picture, content.Outline, .. content.PuzzleData.Pieces.Select(piece => piece.Mesh)];
    }

    protected override void OnDestroyed()
    {
        foreach (var thing in kept) DestroyNow(thing);
        kept = [];
    }
}
