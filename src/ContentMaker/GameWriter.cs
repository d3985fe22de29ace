using System.Security.Cryptography;
using System.Text;
using Orvane.ContentMaker.ColorByNumber;
using Orvane.ContentMaker.Library;
using Orvane.ContentMaker.Painting;
using SkiaSharp;

namespace Orvane.ContentMaker;

/// <summary>
/// Makes the files of one game's bucket, each when it is asked for and of the same bytes each time. The <see cref="SampleLibrary"/>
/// keeps them, and calls from several threads at once.
/// </summary>
public abstract class GameWriter
{
    private static readonly Dictionary<string, GameWriter> Writers = new()
    {
        ["coloring"] = new ColoringWriter(),

        ["diamond"] = new Grid.GridWriter(isCloth: false),
        ["crossstitch"] = new Grid.GridWriter(isCloth: true),

        // The jigsaws.
        ["jigsaw"] = new Jigsaw.JigsawWriter(),
        ["blockjigsaw"] = new Jigsaw.BlockJigsawWriter(),
    };

    /// <summary>As the command line names them.</summary>
    public static IEnumerable<string> Games => Writers.Keys;

    /// <summary>The package's name in the folder of its art.</summary>
    public abstract string PackageName { get; }

    /// <param name="game">As the command line names it.</param>
    public static GameWriter? Of(string game) => Writers.GetValueOrDefault(game);

    /// <summary>Spots, cells or pieces, for the catalogue. Every start asks this of every art: nothing may be drawn for it.</summary>
    public abstract int CountElements(PlannedArt art);

    /// <summary>The package before it is enciphered.</summary>
    public abstract byte[] MakePackage(PlannedArt art);

    /// <summary>Puts the start vector before the package, and enciphers that by AES.</summary>
    /// <param name="keys">Gives the installation's keys by their names.</param>
    public virtual byte[] Encipher(byte[] package, string artId, Func<string, string> keys)
    {
        var vector = SHA256.HashData(Encoding.UTF8.GetBytes(artId))[..16];
        using var cipher = Aes.Create();
        cipher.Key = Encoding.ASCII.GetBytes(keys("CONTENT"));
        return [.. vector, .. cipher.EncryptCbc(package, vector, PaddingMode.Zeros)];
    }

    /// <summary>A file in the art's folder "previews"; null if the game has none of that name.</summary>
    public abstract byte[]? MakePreview(PlannedArt art, string name);

    /// <summary>A file in the collection's folder "previews"; null if the game has none of that name.</summary>
    /// <param name="isComing">The collection is not released yet.</param>
    public virtual byte[]? MakeCover(PlannedCollection collection, string name, bool isComing) =>
        PreviewName.Read(name) is { Kind: "gallery_preview", Resolution: var resolution }
            ? CoverPainter.Paint(collection, isComing, resolution).ToJpeg()
            : null;

    /// <summary>A small document of this game alone that lies beside the catalogue. It is not kept.</summary>
    public virtual byte[]? MakeDocument(IReadOnlyList<PlannedCollection> collections, string name) => null;

    /// <summary>The whole art as it looks in this game when it is done, of about that height.</summary>
    public virtual SKImage PaintFinished(PlannedArt art, int height) =>
        DrawingPainter.Paint(art.Draw(), SKRect.Create(art.Size), height * art.Size.Width / art.Size.Height, height);

    /// <summary>The art's row on the sheets of <c>./look library</c>.</summary>
    public abstract SheetRow PaintRow(PlannedArt art, int height);
}

/// <summary>Pictures of one art that stand side by side, and what is written below them.</summary>
public sealed record SheetRow(string Caption, params SKImage[] Pictures);
