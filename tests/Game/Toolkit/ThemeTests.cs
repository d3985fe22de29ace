using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Json;
using Orvane.Toolkit;

namespace Orvane.Game.Tests.Toolkit;

public class ThemeTests
{
    private const ColorPlacement Placement = ColorPlacement.BasicBackground;

    [Fact]
    public void An_event_recolours_both_themes_and_goes_without_a_trace()
    {
        using var world = new InterfaceWorld();
        var themes = Orl.Get<IThemesManager>()!;
        var events = Orl.Get<IGameEventThemeSetter>()!;
        var light = themes.GetColorByColorPlacement(Placement, ColorMode.Light);
        var dark = themes.GetColorByColorPlacement(Placement, ColorMode.Dark);
        List<Color> seen = [];
        themes.RegisterForColorChange(seen.Add, Placement);

        events.SetGameEventTheme(MakeTheme("Pink_Medium"));
        var pink = seen[^1];
        Assert.Equal((pink, pink), (themes.GetColorByColorPlacement(Placement), themes.GetColorByColorPlacement(Placement, ColorMode.Dark)));

        // The next event begins from the application's own colours, and says for itself what is dark.
        events.SetGameEventTheme(MakeTheme("Grey_Dark", "\"BasicBackground\": \"Black_Common\""));
        Assert.NotEqual(themes.GetColorByColorPlacement(Placement), themes.GetColorByColorPlacement(Placement, ColorMode.Dark));

        events.ResetTheme();
        themes.ForceMode(ColorMode.Dark);
        themes.RemoveFromColorChange(seen.Add);
        themes.ForceMode(ColorMode.Light);
        Assert.Equal((light, dark, 5), (seen[3], seen[4], seen.Count));
        Assert.Equal(light, themes.GetColorByColorPlacement(Placement));
    }

    [Theory]
    [InlineData("Pink_Medium", "spring", "../../player/save.png", "outside its folder")]
    [InlineData("Pink_Medium", "spring", "/etc/passwd", "outside its folder")]
    [InlineData("Pink_Medium", "..", "save.png", "outside its folder")]
    [InlineData("9999", "spring", "save.png", "'9999' is no ColorType")]
    [InlineData("Pink_Medium, Black_Common", "spring", "save.png", "is no ColorType")]
    public void A_broken_event_theme_changes_nothing(string color, string content, string file, string complaint)
    {
        using var world = new InterfaceWorld();
        var themes = Orl.Get<IThemesManager>()!;
        var before = themes.GetColorByColorPlacement(Placement);
        var theme = MakeTheme(color, "", content, file);
        Orl.Get<IGameEventThemeSetter>()!.SetGameEventTheme(theme);
        Assert.Equal(before, themes.GetColorByColorPlacement(Placement));
        Assert.Contains(complaint, Assert.Single(world.Errors));
    }

    [Fact]
    public void One_broken_element_does_not_leave_the_others_in_yesterdays_colours()
    {
        using var world = new InterfaceWorld();
        var themes = Orl.Get<IThemesManager>()!;
        var calls = 0;
        themes.RegisterForColorChange(_ =>
        {
            if (++calls > 1) throw new InvalidOperationException("gone");
        }, Placement);
        themes.RegisterForColorChange(_ => calls += 10, Placement);
        themes.ForceMode(ColorMode.Dark);
        Assert.Equal(22, calls);
        Assert.Single(world.Errors);
    }

    [Fact]
    public void The_chosen_theme_ends_for_good_when_the_system_changes_its_own()
    {
        using var world = new InterfaceWorld();
        var themes = Orl.Get<IThemesManager>()!;
        ChosenColorMode.Value = ColorMode.Dark;
        themes.ForceMode(ColorMode.Dark);
        Assert.Equal(ColorMode.Dark, ModeAtNextStart());

        SystemEvents.TellDarkMode(true);
        SystemEvents.TellDarkMode(false);
        world.Host.Frames(2);
        Assert.Equal((false, ColorMode.Light), (themes.IsDarkMode, ModeAtNextStart()));

        static ColorMode ModeAtNextStart()
        {
            using var manager = Orl.Get<IUseCaseProvider>()!.CreateInstance<IColorModeManager>();
            return manager.CurrentMode;
        }
    }

    [Fact]
    public void Each_picture_file_becomes_one_sprite_and_a_broken_one_is_tried_again()
    {
        using var game = new TestGame();
        using var sprites = new SpriteProvider();
        var file = Path.Combine(PersistentData.Folder, "banner.png");
        Assert.Null(sprites.LoadSprite(file));
        Files.Write(file, "half a download");
        Assert.Null(sprites.LoadSprite(file));

        Files.Write(file, new Texture(4, 2).EncodePng());
        var sprite = sprites.LoadSprite(file)!;
        Assert.Equal(("banner", 4, 2), (sprite.Name, sprite.Texture.Width, sprite.Texture.Height));
        Assert.Same(sprite, sprites.LoadSprite(file));
    }

    private static JsonNode MakeTheme(string background, string dark = "", string content = "spring", string file = "") => JsonNode.Parse(
        $$$"""
        {
          "contentName": "{{{content}}}",
          "lightTheme": {
            "colors": {"{{{Placement}}}": "{{{background}}}"},
            "sprites": {{{{(file == "" ? "" : $"\"{Enum.GetNames<SpriteType>()[0]}\": \"{file}\"")}}}},
            "floats": {}
          },
          "darkTheme": {{{{(dark == "" ? "" : $"\"colors\": {{{dark}}}")}}}}
        }
        """);
}
