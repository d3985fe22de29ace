using System.Numerics;
using Orvane.Content;
using Orvane.Content.Format;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Gameplays.Coloring.Tests;

public sealed class ConverterTests : IDisposable
{
    private readonly OpenedArt art = new();

    public ConverterTests() => (Device.IsEditor, FilesInfo.ToolsFolder) = (true, Path.Combine(PersistentData.Folder, "Resources"));

    public void Dispose()
    {
        (Device.IsEditor, FilesInfo.ToolsFolder) = (false, null);
        art.Dispose();
    }

    [Fact]
    public void The_unlinked_documents_of_a_sample_get_its_own_links_back()
    {
        var files = new ArtistFiles("fox_in_snow", PersistentData.Folder);
        var (converted, spotsCount) = ArtConverter.Convert(files.Stem);
        var (areas, lines) = (files.Picture.Areas, files.Picture.Lines);

        Assert.Equal(files.Picture.SpotCount, spotsCount);
        Assert.Equal(
            areas.SelectMany((area, shape) => area.Spots.Select((_, spot) => (shape, spot))),
            new SVGDocument(converted.spots).RootElement.ElementList.Select(spot => (spot.SpotShapeID, spot.SpotLocalID)));
        Assert.Equal(
            lines.Select(line => string.Join(',', ((int[])[line.FirstArea, line.SecondArea]).Order())),
            new SVGDocument(converted.lines).RootElement.ElementList.Select(line => string.Join(',', line.ConnectedShapes!.Order())));

        var facts = new Node("Facts").Add<ArtMetaData>();
        facts.ApplyMetadata(converted.metaData.ToString().Split('\n'));
        Assert.Equal(areas.Select(area => (area.Color, area.Spots.Count)), facts.shapesColors.Zip(facts.spotsCountInShapes));
        Assert.Equal(files.Picture.HexagonEdge, ArtMetaData.hexSize, 0.05);
        foreach (var shape in new SVGDocument(converted.shapes).RootElement.ElementList)
            Assert.All(facts.numbersPositionsInShapes[shape.ShapeID].numbers, place => Assert.True(Outline2D.Contains(shape.Area, place * ArtMetaData.artSize)));
        EngineObject.DestroyNow(facts.Node);
    }

    [Theory]
    [InlineData("_spots.svg", null, "_spots.svg: There is no such file.")]
    [InlineData("_lines.svg", "<svg><path d=", "_lines.svg: The attribute 'd' of the picture has no value.")]
    [InlineData("_palette.png", "text", "_palette.png: It is no picture.")]
    [InlineData("_shapes.svg", """<svg><line x1="0" y1="0" x2="9" y2="9" stroke="#000"/></svg>""", "_shapes.svg: Shapes document cannot contain lines!")]
    [InlineData("_shapes.svg", """<svg><path fill="#000" d="M0,0L90,0L90,20Z"/></svg>""", "_shapesRed.png: It has ")]
    [InlineData("_spots.svg", """<svg><path fill="#000" d="M9,9L20,9L20,20Z"/></svg>""", "_spots.svg: Cannot detect hex size!")]
    public void A_file_that_is_missing_broken_or_foreign_is_named(string file, string? text, string message)
    {
        var stem = new ArtistFiles("good_morning", PersistentData.Folder).Stem;
        if (text is null) File.Delete(stem + file);
        else File.WriteAllText(stem + file, text);

        Assert.StartsWith(stem + message, Assert.Throws<InvalidDataException>(() => ArtConverter.Convert(stem)).Message);
        Assert.False(SVGRenderSettingsGlobal.Conversion);
    }

    [Theory]
    [InlineData("#. .#", "2 2")] // corners touch
    [InlineData("#.# #.#", "2 2 2")]
    public void Regions_are_pixels_of_one_colour_that_touch(string rows, string sizes) =>
        Assert.Equal(sizes, string.Join(' ', PixelsGroupsExtractor.GetAllGroupsInImage(Draw(rows)).Select(group => group.Pixels.Count)));

    [Fact]
    public void A_line_of_one_pixel_has_no_room_for_a_number_and_the_window_is_larger_below()
    {
        var places = new PixelGroupsNumbersPositionsDesignator(Draw("...... ...... ...... ...... ...... ...... ######")).Designate(debugMode: false);

        Assert.Equal(new Vector2(3 / 6f, 3 / 7f), Assert.Single(Assert.Single(places)));
    }

    [Fact]
    public void A_catalogue_with_a_slip_of_the_pen_is_left_alone()
    {
        var (file, editor) = (RemoteDataPaths.GetContentFileResourcesPath(), new ContentDBEditor(new ContentModel()));
        editor.AddArt("one", "fox", 3);
        editor.AddArt("two", "fox", 4);
        ContentExporter.Export(file, editor.Content);
        Assert.Equal([0, 1], ContentImporter.TryImport(File.ReadAllText(file))!.categories.Select(category => category.arts.Count));

        var broken = File.ReadAllText(file)[..^9];
        File.WriteAllText(file, broken);
        ContentGeneratorManager.AddToScene("fox").CapturePreview();
        Assert.Equal(broken, File.ReadAllText(file));
    }

    [Theory]
    [InlineData("zipFile.bytes")]
    [InlineData("zipfile.bytes")]
    public void Plain_packages_are_enciphered_in_place(string name)
    {
        var file = Path.Combine(ZipFilesEncrypter.InputFolder, "art_fox", name);
        ArtCompression.CompressArtAtPath(new("shapes", "spots", "lines", "facts"), file, encyption: false);

        new Node("Encrypter").Add<ZipFilesEncrypter>().Encypt();

        Assert.Equal("facts", ArtCompression.DecompressArt(file, decryption: true).metaData.ToString());
    }

    /// <summary>The first row is the lowest.</summary>
    private static CustomPixelImage Draw(string picture)
    {
        var rows = picture.Split(' ');
        var image = new CustomPixelImage(rows[0].Length, rows.Length);
        foreach (var (index, pixel) in string.Concat(rows).Index()) image.SetColor(index, pixel == '#' ? Color.Black : Color.White);
        image.Apply();
        return image;
    }
}
