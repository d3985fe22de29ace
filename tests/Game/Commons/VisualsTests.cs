using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Game.Tests.Commons;

public class VisualsTests
{
    [Theory]
    [InlineData("#FF8000", "#FF8000FF")]
    [InlineData("ff8000aa", "#FF8000FF")]
    [InlineData("#12345", "#FF00FFFF")]
    [InlineData("", "#FF00FFFF")]
    [InlineData(null, "#FF00FFFF")]
    public void Colours_are_read_from_six_digits(string? text, string expected) => Assert.Equal(expected, text.HexToColor().AsHex());

    [Fact]
    public void An_overlay_lies_in_the_lower_right_corner()
    {
        using var host = new HeadlessHost();
        var (picture, mark) = (new Texture(100, 50), new Texture(10, 10));
        picture.Fill(new Color(0, 0, 1, 0.5f));
        mark.Fill(new Color(1, 0, 0, 0.5f));
        mark.SetPixel(0, 0, Color.Clear);

        using var blending = new BlendTextureUtils();
        Assert.Same(picture, blending.BlendOverlay(picture, mark));
        Assert.Equal("#0000FF80", picture.GetPixel(89, 0).AsHex());
        Assert.Equal("#0000FF80", picture.GetPixel(90, 0).AsHex());
        Assert.Equal("#0000FF80", picture.GetPixel(99, 10).AsHex());
        Assert.Equal("#80007FFF", picture.GetPixel(99, 9).AsHex());

        // Larger than the picture: what sticks out is left off.
        blending.BlendOverlay(mark, picture);
        Assert.Null(blending.BlendOverlay(null, mark));
    }

    [Fact]
    public void Sprites_are_found_whatever_their_case()
    {
        var assets = Directory.CreateTempSubdirectory();
        try
        {
            using var host = new HeadlessHost(assets: assets.FullName);
            foreach (var name in new[] { "icon", "none" })
                Files.Write(Path.Combine(assets.FullName, "Resources/Avatars", name + ".png"), new Texture(2, 2).EncodePng());

            using var sprites = new ResourceSpritesProvider("Avatars", "none");
            Assert.Equal("icon", sprites.GetSprite("ICON").Name);
            Assert.Equal("none", sprites.GetSprite("missing").Name);
            Assert.Equal("none", sprites.GetSprite(null).Name);
            Assert.Equal(["icon", "none"], sprites.GetAllIds());
        }
        finally
        {
            assets.Delete(recursive: true);
        }
    }

    [Fact]
    public void A_faded_group_takes_input_by_its_rule()
    {
        using var host = new HeadlessHost();
        var group = new Node().Add<Group>();
        group.SetAlphaAndClickable(0.5f);
        Assert.False(group.IsInteractable || group.BlocksInput);
        group.SetAlphaAndClickable(0.5f, InputWorkingWhenAlpha.GreaterThanZero);
        Assert.True(group.IsInteractable && group.BlocksInput);
        group.SetAlphaAndActive(0, InputWorkingWhenAlpha.GreaterThanZero);
        Assert.False(group.Node.IsActive);
        Assert.Throws<UnexpectedEnumValueException<InputWorkingWhenAlpha>>(() => group.SetAlphaAndActive(0, (InputWorkingWhenAlpha)7));
    }

    [Fact]
    public void Rectangles_grow_and_merge()
    {
        var rect = new Rect(1, 2, 3, 4);
        Assert.Equal(new Rect(0, 0, 5, 8), rect.Resized(1, 2));
        Assert.True(rect.Inside(rect) && rect.Resized(1, 1).Inside(rect) && !rect.Inside(rect.Resized(1, 0)));
        Assert.Equal(new Rect(0, 0, 4, 6), rect.MergedWith(new Rect(0, 0, 1, 1)));
    }
}
