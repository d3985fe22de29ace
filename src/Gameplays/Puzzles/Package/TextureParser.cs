namespace Orvane.Gameplays.Puzzles.Pjd;

public static class TextureParser
{
    private const int LongestSide = 8192;

    // A pixel takes ten bytes while it is unpacked, and there are three pictures. Ours have 9 million at most.
    private const int MostPixels = 4096 * 4096;

    public static Task<(DecodedImage? Image, byte[] File)> StartDecoding(Stream? stream)
    {
        if (stream.IsNullOrEmpty()) throw new ArgumentException("Array is null or empty!");

        var file = stream.ToBytes();
        if (ImageFile.GetFacts(file) is not { } facts) throw new InvalidDataException("A picture of the puzzle cannot be read.");
        if (Math.Max(facts.Width, facts.Height) > LongestSide || facts.Width * facts.Height > MostPixels)
            throw new InvalidDataException($"A picture of {facts.Width} × {facts.Height} pixels is too large for a puzzle.");

        return Task.Factory.StartNew(() => (ImageFile.Decode(file), file), CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
    }

    /// <summary>Its pixels stay readable: the confetti takes its colours from them.</summary>
    public static Texture Parse(Task<(DecodedImage? Image, byte[] File)> decoding) => Load(decoding, keepPixels: true);

    /// <summary>One of the two sides has to be a power of two.</summary>
    public static Texture ParsePowerOfTwo(Task<(DecodedImage? Image, byte[] File)> decoding)
    {
        var texture = Load(decoding, keepPixels: false);
        return texture.IsNotPowerOfTwo() ? throw new ArgumentException("Texture is not power of 2!") : texture;
    }

    private static Texture Load(Task<(DecodedImage? Image, byte[] File)> decoding, bool keepPixels)
    {
        var (decoded, file) = decoding.GetAwaiter().GetResult();
        var image = decoded ?? throw new InvalidDataException("A picture of the puzzle cannot be read.");
        var texture = new Texture(2, 2, mipmaps: true) { Name = "Jigsaw_Parsed_Texture" };
        texture.Load(image, file: keepPixels ? null : file);
        return texture;
    }
}
