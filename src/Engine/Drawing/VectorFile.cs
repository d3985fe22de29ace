using ShimSkiaSharp;
using Svg;
using Svg.Model.Services;
using Svg.Skia;
using SKPicture = SkiaSharp.SKPicture;

namespace Orvane.Engine.Drawing;

/// <summary>Reads vector files. All of it may run on worker threads.</summary>
public static class VectorFile
{
    private static readonly SkiaModel Model = new(new SKSvgSettings { TypefaceProviders = null });
    private static readonly SkiaSvgAssetLoader Loader = new(Model);

    /// <exception cref="FormatException">It is no drawing, or holds texts or images, which drawings of ours do without.</exception>
    public static SKPicture Read(string text) => Record(SvgService.FromSvg(text));

    /// <inheritdoc cref="Read(string)"/>
    public static SKPicture Read(Stream file) => Record(SvgService.Open(file));

    private static SKPicture Record(SvgDocument? document)
    {
        if (document is null || SvgSceneRuntime.CreateModel(document, Loader) is not { Commands: { } commands } drawing)
            throw new FormatException("It is no drawing that can be shown.");
        if (!commands.All(command => command is DrawPathCanvasCommand or ClipPathCanvasCommand or ClipRectCanvasCommand or SetMatrixCanvasCommand
            or SaveCanvasCommand or SaveLayerCanvasCommand or RestoreCanvasCommand))
            throw new FormatException("A drawing can hold neither texts nor images.");

        return Model.ToSKPicture(drawing)!;
    }
}
