using static Orvane.Gameplays.Coloring.FilesInfoConst;

namespace Orvane.Gameplays.Coloring;

/// <summary>Makes the package of a picture from an artist's five files.</summary>
public static class ArtConverter
{
    /// <summary>How far the proportions of the raster may be from those of the drawing.</summary>
    private const float ProportionTolerance = 0.02f;

    // The colours of the shapes are read from it, and for that 2,000 pixels are plenty.
    private const int LongestSide = 8192;

    /// <param name="stem">The files' folder and the beginning of their names: "drawings/fox" for "drawings/fox_shapes.svg" and the others.</param>
    /// <exception cref="InvalidDataException">A file is missing, broken, or does not fit the others; the message names it.</exception>
    public static (ArtCompression.ArtCompressionData Art, int SpotsCount) Convert(string stem)
    {
        var (shapesFile, spotsFile, linesFile) = (Drawing(SHAPES_PRONOUN), Drawing(SPOTS_PRONOUN), Drawing(LINES_PRONOUN));
        var (rasterFile, paletteFile) = ($"{stem}{RASTER_SHAPES_PRONOUN}.{RASTER_EXTENSION}", $"{stem}{PALLETE_PRONOUN}.{RASTER_EXTENSION}");
        List<EngineObject> made = [];
        SVGRenderSettingsGlobal.Conversion = true;
        try
        {
            var (raster, palette) = (ReadPicture(rasterFile), ReadPicture(paletteFile));
            var visualizer = Assets.Need<Template>("Prefabs/ContentTools/Visualizer").Instantiate<Visualizer>(null);
            made.Add(visualizer.Node);
            var texts = Array.ConvertAll([shapesFile, spotsFile, linesFile], ReadDrawing);
            Blame(shapesFile, () => visualizer.Init(texts[0], texts[1], texts[2], visualize: true));
            var (shapes, spots, lines) = (visualizer.GetShapesDocument(), visualizer.GetSpotsDocument(), visualizer.GetBordersDocument());
            Blame(shapesFile, () => CheckShapes(shapes));
            Blame(rasterFile, () => Check(
                MathF.Abs(raster.Width * shapes.Size.Y / (raster.Height * shapes.Size.X) - 1) <= ProportionTolerance,
                $"It has {raster.Width} × {raster.Height} pixels, but the shapes cover {shapes.Size.X} × {shapes.Size.Y}."));
            Blame(spotsFile, () => Link(shapes, spots, lines));

            SVGMetadataCreator facts = null!;
            Blame(paletteFile, () =>
            {
                facts = new SVGMetadataCreator(shapes.CurrentLayers, spots.CurrentLayers, raster, palette, shapes.Size);
                facts.ExtractMetadata(debugMode: false);
                Check(!facts.ShapesWithoutColor.Any(), $"It lacks the colours of the shapes {string.Join(", ", facts.ShapesWithoutColor.Select(shape => shape.ShapeID))}.");
            });
            var metadata = "";
            Blame(spotsFile, () => metadata = facts.GetSerializedMetaData());
            return (new ArtCompression.ArtCompressionData(TextOf(shapes), TextOf(spots), TextOf(lines), metadata), spots.CurrentLayers.Count);
        }
        finally
        {
            SVGRenderSettingsGlobal.Conversion = false;
            foreach (var thing in made) EngineObject.DestroyNow(thing);
        }

        string Drawing(string pronoun) => $"{stem}{pronoun}.{SVG_EXTENSION}";

        Texture ReadPicture(string file)
        {
            Blame(file, () =>
            {
                var bytes = File.ReadAllBytes(file);
                if (ImageFile.GetFacts(bytes) is { } facts) Check(Math.Max(facts.Width, facts.Height) <= LongestSide, $"It is larger than {LongestSide} × {LongestSide} pixels.");
                made.Add(Texture.Decode(bytes) ?? throw new InvalidDataException("It is no picture."));
            });
            return (Texture)made[^1];
        }
    }

    /// <summary>Each is read once on its own, so that a failure can name its file.</summary>
    private static string ReadDrawing(string file)
    {
        var text = "";
        Blame(file, () => Check(new SVGDocument(text = File.ReadAllText(file)).RootElement.ElementList.Count > 0, "Nothing is drawn in it."));
        return text;
    }

    private static void CheckShapes(SVGDocument shapes)
    {
        var elements = shapes.RootElement.ElementList;
        foreach (var (place, shape) in elements.Index())
            Check(shape is SVGPathElement { Paintable.HasFill: true, Shapes: not null }, $"Element {place} is no filled path with an area.");
        Check(elements.Select(shape => shape.Rect.Min).Aggregate(Vector2.Min).Length() < 1, "The shapes have to begin at 0, 0.");
    }

    private static void Link(SVGDocument shapes, SVGDocument spots, SVGDocument lines)
    {
        SVGShapeAttributsAdder.SetIDs(shapes.CurrentLayers);
        SVGShapeAttributsAdder.SetType(shapes.CurrentLayers, PathType.Shape);
        SVGShapeAttributsAdder.SetType(spots.CurrentLayers, PathType.Spot);
        SVGShapeAttributsAdder.SetType(lines.CurrentLayers, PathType.Border);
        new SVGSpotsToShapesMerger(shapes.CurrentLayers, spots.CurrentLayers).Merge();
        new SVGShapesToBordersAssignation(lines.CurrentLayers, spots.CurrentLayers).Assign();
    }

    private static string TextOf(SVGDocument document)
    {
        // What has no triangles got no links, and the game could not place it.
        var blanks = document.RootElement.ElementList.Where(element => element.Shapes is null).Select(element => element.AttrList).ToHashSet();
        document.Parser!.Nodes.RemoveAll(node => blanks.Contains(node.Attributes));
        return new SVGWriter(document.Parser, folderName: "", fileName: "").GetTextToWrite();
    }

    private static void Check(bool holds, string otherwise)
    {
        if (!holds) throw new InvalidDataException(otherwise);
    }

    private static void Blame(string file, Action step)
    {
        try
        {
            step();
        }
        catch (Exception failure) when (failure is InvalidDataException or FormatException or IOException or UnauthorizedAccessException)
        {
            var why = failure is FileNotFoundException or DirectoryNotFoundException ? "There is no such file." : failure.Message;
            throw new InvalidDataException($"{file}: {why}", failure);
        }
    }
}
