/*
 * Builds packages in memory and opens them with the real services of the game, so that tests can
 * look at palette, grid, state and progress without a scene. Open writes the package to disk and
 * registers the services in Orl one after another, the later ones building on the earlier. It may
 * be called again in the same world: services are replaced, while files in the persistent folder
 * stay, which is how tests imitate a restart.
 */
using System.Text;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Gameplays.GridPainting;

namespace Orvane.Gameplays.Grid.Tests;

/// <summary>Package, progress and game state of one art, without a board.</summary>
internal sealed class GridWorld : IDisposable
{
    public const string Art = "sample";
    public static readonly Color Snow = Color.Parse("#FFFFFF"), Ink = Color.Parse("#1B171C"), Bare = Color.Parse("#FF0000");
    /// <summary>
    /// 32 ASCII characters make 32 bytes, the length of an AES-256 key. The constructor writes the
    /// same value to the key file, so Encipher and the game agree.
    /// </summary>
    private static readonly string Key = new('k', 32);

    /// <summary>
    /// Field initialisers run before the constructor body, so the game exists by the time the
    /// constructor uses PersistentData.
    /// </summary>
    private readonly TestGame game = new();

    public GridWorld()
    {
        PersistentData.MadeAssets = Path.Combine(PersistentData.Folder, "made");
        Files.Write(Path.Combine(PersistentData.MadeAssets, "ContentSecretKeys.json"), $$"""{ "type": "ContentSecretKeys", "key": "{{Key}}" }""");
    }

    public DiamondContentProvider Content { get; private set; } = null!;
    public List<DMCColor> Palette { get; private set; } = [];
    public ProgressPersistence Progress { get; private set; } = null!;
    public PatternGrid Grid { get; private set; } = null!;
    public GameState State { get; private set; } = null!;

    /// <summary>
    /// Runs row by row: at width 3, i = 4 is column 1 of row 1.
    /// </summary>
    public static byte[] Picture(int width, int height, Func<int, int, Color> colorAt)
    {
        var texture = new Texture(width, height);
        for (var i = 0; i < width * height; i++) texture.SetPixel(i % width, i / width, colorAt(i % width, i / width));
        return texture.EncodePng();
    }

    public static byte[] Package(byte[] picture, string? colors = null) => MultiEntriesZipper.Zip(colors is null
        ? [new ZipEntry("mainTexture.png", picture)]
        : [new ZipEntry("mainTexture.png", picture), new ZipEntry("colors.json", Encoding.UTF8.GetBytes(colors))]);

    /// <summary>
    /// Cell (0, 0) is Ink. An even side gives equal halves, so side 4 has 8 cells of each colour,
    /// and side 1 is a single Ink cell.
    /// </summary>
    public static byte[] Checkers(int side, string? colors = null) => Package(Picture(side, side, (x, y) => (x + y) % 2 == 0 ? Ink : Snow), colors);

    public static byte[] Encipher(byte[] package, string? key = null) =>
        AesCbcEncryption.Encrypt_IV_CT_Bytes(package, Encoding.ASCII.GetBytes(key ?? Key));

    /// <summary>
    /// A property is set only once its constructor has returned. If a package is refused half way,
    /// the exception leaves the later properties with the objects of the previous Open.
    /// </summary>
    public void Open(byte[] package, string extension = ".zip", bool wasFinished = false)
    {
        var path = Path.Combine(PersistentData.Folder, "Remote", "art_" + Art, "zipFile" + extension);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, package);
        Offer<IGameplaySceneDependencies>(new GameplaySceneDependencies()).Initialize(path, Art, wasFinished, null!, null!);
        Offer<IEncryptedExtensionProvider>(new ExtensionsProvider());
        Offer<IDiamondContent>(Content = new DiamondContentProvider());
        Offer<IContentData>(new ContentData());
        Palette = new DiamondPictureMetaDataProvider().ColorPalette;
        Offer<IProgressPersistence>(Progress = new ProgressPersistence());
        Offer<IPatternGrid>(Grid = new PatternGrid());
        Offer<IGameState>(State = new GameState(Grid));
    }

    public void Dispose() => game.Dispose();

    private static T Offer<T>(T service) where T : class
    {
        // Takes out the service of an earlier Open first, so that the new one takes its place.
        if (Orl.Has(typeof(T))) Orl.Remove(typeof(T));
        Orl.AddInterface(service);
        return service;
    }
}
