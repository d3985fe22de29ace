using BenchmarkDotNet.Attributes;
using Orvane.Commons;
using Orvane.ContentMaker;
using Orvane.Engine.Drawing;

namespace Orvane.Benchmarks;

/// <summary>The way of a photographed picture into the share sheet, without the driver that has drawn it.</summary>
public class ShareBenchmarks
{
    private const int Side = 1080;

    private TestGame game = null!;
    private byte[] frame = [];
    private Texture picture = null!;

    [GlobalSetup]
    public void SetUp()
    {
        var library = new SampleLibrary(SamplePictures.Folder, _ => "", () => new DateOnly(2026, 3, 2));
        frame = library.GetShareFrame().GetAwaiter().GetResult();
        var jigsaw = library.GetPromotion("jigsaw", "square.jpg").GetAwaiter().GetResult();
        game = new TestGame();
        var painting = Texture.Decode(jigsaw)!;
        picture = new Texture(Side, Side, PixelFormat.Rgb8);
        for (var i = 0; i < Side * Side; i++) picture.SetPixel(i % Side, i / Side, painting.GetPixel(i % Side % painting.Width, i / Side % painting.Height));
    }

    /// <summary>The part that the main thread does.</summary>
    [Benchmark, Bound("50 ms")]
    public void Frame()
    {
        using var blending = new BlendTextureUtils();
        blending.BlendOverlay(picture, Texture.Decode(frame));
    }

    [Benchmark, Bound("300 ms")]
    public void FrameAndHandOver()
    {
        Frame();
        var encoding = ImageFile.EncodePngBeside(picture);
        while (!encoding.IsCompleted)
        {
            Thread.Sleep(1);
            game.Host.Frame();
        }

        ImageFile.Decode(Convert.FromBase64String(Convert.ToBase64String(encoding.Result)));
    }

    [GlobalCleanup]
    public void CleanUp() => game.Dispose();
}
