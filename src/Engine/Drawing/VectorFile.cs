using ShimSkiaSharp;
using Svg;
using Svg.Model.Services;
using Svg.Skia;
using SKCanvas = SkiaSharp.SKCanvas;
using SKPaint = SkiaSharp.SKPaint;
using SKPicture = SkiaSharp.SKPicture;
using SKPictureRecorder = SkiaSharp.SKPictureRecorder;

namespace Orvane.Engine.Drawing;

/// <summary>Reads vector files. All of it may run on worker threads.</summary>
/// <remarks>
/// The library reads them, but does not draw: it keeps small paths for later pictures, and when two threads drew the same one
/// at once, the whole program died without a word. Here each drawing has its own.
/// </remarks>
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

        using var recorder = new SKPictureRecorder();
        using var canvas = recorder.BeginRecording(Model.ToSKRect(drawing.CullRect));
        foreach (var command in commands) Draw(command, canvas);
        return recorder.EndRecording();
    }

    private static void Draw(CanvasCommand command, SKCanvas canvas)
    {
        switch (command)
        {
            case DrawPathCanvasCommand { Path: { } shape, Paint: { } style }:
                using (var path = Model.ToSKPath(shape)) Paint(style, paint => canvas.DrawPath(path, paint));
                break;
            case ClipPathCanvasCommand clip:
                using (var path = Model.ToSKPath(clip.ClipPath))
                    if (path is not null) canvas.ClipPath(path, Model.ToSKClipOperation(clip.Operation), clip.Antialias);
                break;
            case SaveLayerCanvasCommand { Paint: { } style }: Paint(style, paint => canvas.SaveLayer(paint)); break;
            case SaveLayerCanvasCommand or SaveCanvasCommand or RestoreCanvasCommand or SetMatrixCanvasCommand or ClipRectCanvasCommand:
                Model.Draw(command, canvas);
                break;
            case DrawPathCanvasCommand: break;
            default: throw new FormatException("A drawing can hold neither texts nor images.");
        }
    }

    private static void Paint(ShimSkiaSharp.SKPaint style, Action<SKPaint> draw)
    {
        using var shader = Model.ToSKShader(style.Shader);
        using var colorFilter = Model.ToSKColorFilter(style.ColorFilter);
        using var imageFilter = Model.ToSKImageFilter(style.ImageFilter);
        using var dashes = Model.ToSKPathEffect(style.PathEffect);
        using var paint = new SKPaint
        {
            Style = Model.ToSKPaintStyle(style.Style), IsAntialias = style.IsAntialias, BlendMode = Model.ToSKBlendMode(style.BlendMode),
            StrokeWidth = style.StrokeWidth, StrokeMiter = style.StrokeMiter,
            StrokeCap = Model.ToSKStrokeCap(style.StrokeCap), StrokeJoin = Model.ToSKStrokeJoin(style.StrokeJoin),
            Color = style.Color is { } color ? Model.ToSKColor(color) : SkiaSharp.SKColor.Empty,
            Shader = shader, ColorFilter = colorFilter, ImageFilter = imageFilter, PathEffect = dashes,
        };
        draw(paint);
    }
}
