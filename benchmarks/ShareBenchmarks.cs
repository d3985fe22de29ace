using BenchmarkDotNet.Attributes;
using Orvane.Content;
using Orvane.ContentMaker;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Benchmarks;

/// <summary>The way of a photographed picture into the share sheet, without the driver that has drawn it.</summary>
public class ShareBenchmarks
{
    private const int Side = 1080;

    private TestGame game = null!;
    private byte[] frame = [];
    private Texture picture = null!;
    private Task<byte[]> packing = null!;

    [GlobalSetup]
    public void SetUp()
    {
        var library = new SampleLibrary(SamplePictures.Folder, _ => "", () => new DateOnly(2026, 3, 2));
        frame = library.GetShareFrame().GetAwaiter().GetResult();
        var jigsaw = library.GetPromotion("jigsaw", "square.jpg").GetAwaiter().GetResult();
        game = new TestGame();
        var painting = Texture.Decode(jigsaw!)!;
        picture = new Texture(Side, Side, PixelFormat.Rgb8);
        for (var i = 0; i < Side * Side; i++) picture.SetPixel(i % Side, i / Side, painting.GetPixel(i % Side % painting.Width, i / Side % painting.Height));
    }

    /// <summary>The part that the main thread does: it takes the finished pixels.</summary>
    [Benchmark, Bound("16 ms")]
    public void HandOver() => packing = ImageFile.EncodePngBeside(picture);

    /// <summary>Nearly all of it happens beside the frames.</summary>
    [Benchmark, Bound("300 ms")]
    public void FrameAndHandOver()
    {
        using var blending = new BlendTextureUtils();
        var overlay = game.Host.Run(new ByteDataParser().ToTexture(frame))!;
        game.Host.Run(Jobs.Run(() => blending.BlendPixels(picture, overlay, useLinearColor: false)));
        HandOver();
        ImageFile.Decode(Convert.FromBase64String(Convert.ToBase64String(game.Host.Run(packing))));
    }

    [IterationCleanup(Target = nameof(HandOver))]
    public void Wait() => game.Host.Run(packing);

    [GlobalCleanup]
    public void CleanUp() => game.Dispose();
}
