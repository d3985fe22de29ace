using System.Buffers.Binary;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using SkiaSharp;

namespace Orvane.Engine.Tests.Drawing;

public class TextureTests
{
    [Fact]
    public void Files_are_told_by_their_content_and_row_0_is_the_lowest()
    {
        var texture = new Texture(3, 2);
        texture.Fill(Color.White);
        texture.SetPixel(0, 0, new Rgba(200, 0, 0, 40));
        var loaded = new Texture(1, 1);

        Assert.True(loaded.Load(texture.EncodePng()));
        Assert.Equal((3, 2, new Rgba(200, 0, 0, 40)), (loaded.Width, loaded.Height, loaded.Colors[0]));
        Assert.True(loaded.Load(texture.EncodeJpeg()));
        Assert.False(loaded.Load("no picture"u8.ToArray()));
        Assert.Equal(3, loaded.Width);
    }

    [Fact]
    public void Pixels_that_were_sent_can_still_be_read_and_changed()
    {
        var source = new Texture(2, 1);
        source.Fill(new Rgba(10, 20, 30));
        var texture = Texture.Decode(source.EncodePng())!;
        texture.MarkSent();
        Assert.Equal(new Rgba(10, 20, 30), texture.Colors[1]);

        texture.Colors[1] = new Rgba(1, 2, 3);
        texture.MarkSent();

        Assert.Equal(new Rgba(1, 2, 3), texture.Colors[1]);
    }

    [Fact]
    public void What_is_drawn_half_transparent_is_read_in_its_own_colours()
    {
        var texture = DrawnImage.Draw(2, 2, canvas => canvas.Clear(new SKColor(255, 0, 255, 128)));

        Assert.Equal(new Rgba(255, 0, 255, 128), texture.Colors[0]);
    }

    [Theory]
    [InlineData(2, 2, "03")] // the average of 1, 2, 3 and 4, rounded up
    [InlineData(3, 4, "03 09, 06")] // the odd column is left out
    [InlineData(1, 3, "02")]
    public void Illustrations_bring_their_smaller_copies(int width, int height, string copies)
    {
        var pixels = Enumerable.Range(1, width * height).Select(part => 0x01010101u * (uint)part).ToArray();

        var made = MadePixels.Shrink(pixels, width, height);

        Assert.Equal(copies, string.Join(", ", made.Select(copy => string.Join(' ', copy.Where((_, i) => i % 4 == 0).Select(part => $"{part:00}")))));
        Assert.All(made, copy => Assert.All(copy.Chunk(4), pixel => Assert.Single(pixel.Distinct())));
    }

    [Fact]
    public void Decoding_into_a_buffer_leaves_what_lies_beyond()
    {
        var jpeg = new Texture(8, 8).EncodeJpeg();
        var facts = ImageFile.GetFacts(jpeg)!.Value;
        var buffer = new byte[facts.ByteCount + 10];
        buffer.AsSpan().Fill(77);

        Assert.True(ImageFile.DecodeInto(jpeg, buffer));
        Assert.Equal((32, 256), (facts.Stride, facts.ByteCount));
        Assert.All(buffer[facts.ByteCount..], guard => Assert.Equal(77, guard));
        Assert.False(ImageFile.DecodeInto(jpeg, buffer.AsSpan(0, 100)));
    }

    [Theory]
    [InlineData(32769, 32768)] // its bytes, counted in 32 bits, would be 131,072
    [InlineData(30000, 30000)]
    public void A_small_file_that_claims_to_be_a_huge_picture_is_none(int width, int height)
    {
        var jpeg = new Texture(8, 8).EncodeJpeg();
        var sizes = jpeg.AsSpan().IndexOf((ReadOnlySpan<byte>)[0xFF, 0xC0]) + 5;
        BinaryPrimitives.WriteUInt16BigEndian(jpeg.AsSpan(sizes), (ushort)height);
        BinaryPrimitives.WriteUInt16BigEndian(jpeg.AsSpan(sizes + 2), (ushort)width);

        Assert.Null(ImageFile.GetFacts(jpeg));
        Assert.Null(Texture.Decode(jpeg));
    }

    [Fact]
    public void An_uncompressed_ktx2_file_gives_its_largest_picture()
    {
        byte[] file = [0xAB, 0x4B, 0x54, 0x58, 0x20, 0x32, 0x30, 0xBB, 0x0D, 0x0A, 0x1A, 0x0A, .. new byte[92], 1, 2, 3, 4, 5, 6];
        // Three painted channels, 1 × 2 pixels, which begin at byte 104.
        foreach (var (at, value) in new[] { (12, 29), (20, 1), (24, 2), (36, 1), (40, 1), (80, 104), (88, 6) }) file[at] = (byte)value;

        var texture = Texture.Decode(file)!;

        Assert.Equal([new Rgba(4, 5, 6), new Rgba(1, 2, 3)], texture.Colors.ToArray());
        Assert.Null(Texture.Decode(file[..108]));
    }

    [Fact]
    public void A_sheet_holds_its_letters_and_the_symbols_of_charts()
    {
        // Five of them fill fewer rows than columns.
        const string letters = "AC▲D●";
        var sheet = new GlyphSheet(letters, 40);

        foreach (var letter in letters)
        {
            var glyph = sheet.Find(letter)!.Value;
            var place = glyph.Uv.Center * new System.Numerics.Vector2(sheet.Texture.Width, sheet.Texture.Height);
            Assert.InRange(glyph.Advance, 20, 40);
            if (letter is '▲' or '●') Assert.Equal(1, sheet.Texture.GetPixel((int)place.X, (int)place.Y).A);
        }

        Assert.Null(sheet.Find('B'));
    }

    [Theory]
    [InlineData("#0F7", "00FF77FF")]
    [InlineData("#0F78", "00FF7788")]
    [InlineData("#DD7F8C", "DD7F8CFF")]
    [InlineData("#DD7F8C01", "DD7F8C01")]
    [InlineData("white", "FFFFFFFF")]
    [InlineData("#DD7F8", null)]
    [InlineData("DD7F8C", null)]
    [InlineData("", null)]
    public void Colours_are_read_as_texts(string text, string? hex) => Assert.Equal(hex, Color.TryParse(text, out var color) ? color.ToHex() : null);

    [Fact]
    public void Bytes_become_floats_and_bytes_again_without_loss()
    {
        for (var value = 0; value < 256; value++)
        {
            Color color = new Rgba((byte)value, (byte)(255 - value), 0, (byte)value);
            Assert.Equal(new Rgba((byte)value, (byte)(255 - value), 0, (byte)value), (Rgba)color);
            Assert.Equal((Rgba)color, (Rgba)color.ToLinear().ToGamma());
        }
    }

    [Fact]
    public void A_sliced_sprite_keeps_its_rims_and_a_low_one_becomes_a_pill()
    {
        using var host = new HeadlessHost();
        var node = new Node();
        node.Add<Rectangle>().SizeDelta = new(300, 60);
        var image = node.Add<Image>();
        (image.Sprite, image.Kind) = (new Sprite(new Texture(100, 100), border: new Insets(40, 40, 40, 40)), ImageKind.Sliced);

        image.EnsureShape();

        // 40 + 40 do not fit into 60: all rims shrink to 30, across as well.
        Assert.Equal([-150, -120, 120, 150], image.Shape.Corners.ToArray().Select(corner => corner.Place.X).Distinct().Order());
    }
}
