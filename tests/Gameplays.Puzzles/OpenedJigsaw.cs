using Orvane.ContentMaker.Jigsaw;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using Orvane.Gameplays.Jigsaw;

namespace Orvane.Gameplays.Puzzles.Tests;

/// <summary>One puzzle in the scene of the jigsaw.</summary>
public sealed class OpenedJigsaw : OpenedScene
{
    public const string Id = "puzzle";

    private static string Package => Path.Combine(PersistentData.Folder, "zipFile.epjd");

    /// <param name="pieces">The first sample with about that many is taken. It is not open yet.</param>
    public OpenedJigsaw(int pieces)
    {
        (Device.Game, Assets.Variant) = ("jigsaw", "Jigsaw");
        var art = PlannedCollection.PlanFor(DateOnly.FromDateTime(GameTime.UtcNow)).SelectMany(collection => collection.Arts)
            .First(art => new JigsawWriter().CountElements(art) == pieces);
        Files.Write(Package, Program.Library.Get("jigsaw", $"art_{art.Id}/zipFile.epjd").Result!);
        Start();
    }

    public ComponentsImplementers Parts => Node.FindComponents<Builder>()[0].Components!;

    public void Open(bool wasFinished = false) => Open("ArtSceneJigsaw", Id, Package, wasFinished);
}
