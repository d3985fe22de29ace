using Orvane.ArtScene;
using Orvane.Bootstrap;
using Orvane.Content;
using Orvane.Content.Format;
using Orvane.Engine;
using Orvane.Gameplays.Coloring;

namespace Orvane.Desktop;

/// <summary>The command that turns an artist's five files into a package, its previews and an entry in a catalogue.</summary>
internal sealed record Conversion(string Stem, string Collection, string Folder, bool Enciphers = false)
{
    public const string Help = """
        ./play convert FOLDER/ID [options]
        ./play convert --encipher [options]

          Reads ID_shapes.svg, ID_spots.svg, ID_lines.svg, ID_shapesRed.png and ID_palette.png in that folder.
          With --encipher it makes no picture, but enciphers plain packages in place: art_ID/zipFile.bytes in artifacts/ArtsToEncrypt.

          --collection NAME   where the catalogue lists it; usual is new_pictures. A new collection gets its cover from it
          --to DIR            where package, previews and catalogue go; usual is artifacts/converted
          --data DIR          the data folder whose key enciphers the package, as for ./play
        """;

    private string Id => Path.GetFileName(Stem);

    public int Run(Options options)
    {
        if (!Enciphers && (!Files.IsPlainSegment(Id) || !Files.IsPlainSegment(Collection))) throw new FormatException("The id and the collection have to be plain names.");

        // It runs as an editor, whose console tells every step of the start.
        Log.Shown = LogLevel.Error;
        Looks.InHost(options, options.Profile, host =>
        {
            var application = Looks.StartServices(host, options);
            FilesInfo.ToolsFolder = Folder;
            if (Enciphers) EncipherPackages();
            else Convert(host);
            Looks.StopServices(host, application);
        });
        return 0;
    }

    private static void EncipherPackages()
    {
        var tool = new Node("Encrypter").Add<ZipFilesEncrypter>();
        Log.Shown = LogLevel.Plain;
        tool.Encypt();
        EngineObject.DestroyNow(tool.Node);
    }

    private static ContentModel ReadCatalogue()
    {
        var file = RemoteDataPaths.GetContentFileResourcesPath();
        return !File.Exists(file) ? new ContentModel()
            : ContentImporter.TryImport(File.ReadAllText(file)) ?? throw new InvalidDataException($"{file}: It is no catalogue.");
    }

    private static T Await<T>(WindowHost host, Task<T> task)
    {
        while (!task.IsCompleted) Looks.NextFrame(host);
        return task.GetAwaiter().GetResult();
    }

    /// <summary>Everything is made aside, and moved into the folder only when it is whole.</summary>
    private void Convert(WindowHost host)
    {
        var (catalogue, package) = (ReadCatalogue(), ArtCompression.GetZipFile(Id).FullPath);
        var aside = FilesInfo.ToolsFolder = Path.Combine(PersistentData.Folder, "converted");
        Make(host, catalogue);
        foreach (var file in Directory.GetFiles(aside, "*", SearchOption.AllDirectories).OrderBy(file => file.EndsWith(".json", StringComparison.Ordinal)))
            Files.Write(Path.Combine(Folder, Path.GetRelativePath(aside, file)), File.ReadAllBytes(file));
        Console.WriteLine($"Done. To colour it: ./play --art {package}");
    }

    private void Make(WindowHost host, ContentModel catalogue)
    {
        var (art, spotsCount) = ArtConverter.Convert(Stem);
        using (art) ArtCompression.CompressArt(art, Id, encyption: true);

        var editor = new ContentDBEditor(catalogue);
        var isNewCollection = !editor.IsCategoryAvailable(Collection);
        Photograph(host, isNewCollection);
        var old = catalogue.categories.SelectMany(category => category.arts).FirstOrDefault(known => known.id == Id);
        editor.AddArt(Collection, Id, spotsCount);

        var collection = editor.GetCategory(Collection)!;
        var added = collection.arts[^1];
        // Players fetch a package again only when its version has risen.
        (added.zipFileVersion, added.Exp, added.lockedType) = ((old?.zipFileVersion ?? 0) + 1, old?.Exp, old?.lockedType ?? default);
        added.loadingColor = MainColorDetector.DetectInFile(Directory.GetFiles(FilesInfo.GetArtPreviewsFolderPath(Id), "colored_mini_*")[0]);
        if (ContentLoadingColorUpdater.ShouldUpdateColor(collection.loadingColor)) collection.loadingColor = added.loadingColor;
        ContentExporter.Export(RemoteDataPaths.GetContentFileResourcesPath(), catalogue);
    }

    /// <summary>Opens the package as the game does, which also shows that the game can.</summary>
    private void Photograph(WindowHost host, bool withCover)
    {
        var scene = Await(host, ArtLauncher.Enter<ISpecificGameplayContractProvider>(GenericGameplayInitializer.OnEnter, SceneNames.ArtSceneColoring));
        var builder = scene.GetGameplayBuilder();
        Await(host, builder.Build(new BuildInfo(
            Id, ArtCompression.GetZipFile(Id).FullPath, new OpenedArtProgressInfo(false, RemoteDataPaths.GetPersistentDataFolderPath(Id)),
            SessionObjectProvider.CreateInstance("converter"), BehavioursProvider: null, ShouldRunTutorial: false)));

        var generator = ContentGeneratorManager.AddToScene(Id, Collection);
        generator.EnableArtPreview();
        generator.CapturePreview();
        if (withCover)
        {
            generator.EnableCategoryPreview();
            generator.CapturePreview();
        }

        builder.Unload();
        Scenes.Unload(nameof(SceneNames.ArtSceneColoring));
    }
}
