using Orvane.Bootstrap;
using Orvane.Framework;
using Orvane.UI;
using Orvane.ContentMaker;
using Orvane.ContentMaker.ColorByNumber;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Gameplays.Coloring.Tests;

/// <summary>The program as its player finds it, with a library of one small picture under as many names as wanted.</summary>
public sealed class OpenedShelf : IDisposable
{
    public OpenedShelf(int collections = 1, int pictures = 1)
    {
        MakeLibrary(collections, pictures);
        Preferences.SetInt("IsFirstRun_KEY", 0);
        Scenes.Load("DirectorScene");
        Program.Host.Until(() => Node.FindComponents<ShelfPicture>().Count > 0 && IsUncovered, "The shelf");
    }

    public LocalProgram Program { get; } = new();

    public static bool IsUncovered => !Orl.Get<ILoadingScreenManager>()!.IsActive;

    /// <summary>Draws as well.</summary>
    public void Frame()
    {
        Program.Host.Frame();
        Renderer.DrawFrame(Screen.Width, Screen.Height);
    }

    public void Dispose()
    {
        using (Program) Program.Host.Run(Node.FindComponents<Bootstrapper>()[0].ApplicationRunner.Stop());
    }

    private void MakeLibrary(int collectionCount, int pictureCount)
    {
        var options = new LibraryOptions
        {
            Folder = Path.Combine(Program.ContentFolder, "coloring"), Today = DateOnly.FromDateTime(GameTime.UtcNow),
            PackageKey = Program.PackageKey[..8], PackageVector = Program.PackageKey[8..16],
        };
        var bucket = Path.Combine(options.Folder, "V1");
        Directory.CreateDirectory(bucket);
        var sample = PlannedCollection.PlanFor(options.Today).First(static collection => collection.Id == "first_strokes");
        var picture = sample.Arts[0];
        var facts = new ArtWriter(bucket, options).Write(picture);
        var collections = Enumerable.Range(0, collectionCount).Select(collection => sample with
        {
            Id = $"collection_{collection}", Arts = [.. Enumerable.Range(0, pictureCount).Select(art => picture with { Id = $"picture_{collection}_{art}" })],
        }).ToList();
        var names = collections.SelectMany(static collection => collection.Arts).Select(static art => art.Id).ToList();
        foreach (var name in names) Directory.CreateSymbolicLink(Path.Combine(bucket, ArtWriter.FolderOf(name)), Path.Combine(bucket, ArtWriter.FolderOf(picture.Id)));
        Catalogue.Write(bucket, collections, names.ToDictionary(static name => name, _ => facts));
    }
}
