using System.Diagnostics;
using Orvane.Backend;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Desktop.Tests;

/// <summary>The program itself, as a player starts it.</summary>
public sealed class ProgramTests : IDisposable
{
    private static readonly string Program = Path.Combine(AppContext.BaseDirectory, "../../Orvane.Desktop/debug/Orvane.Desktop");

    private readonly string folder = Path.Combine(Path.GetTempPath(), $"orvane-program-{Guid.NewGuid():N}");

    public void Dispose() => Files.DeleteFolder(folder);

    [Fact]
    public async Task A_window_opens_shows_a_picture_and_ends_when_it_is_asked_to()
    {
        NeedsDisplay();
        var file = Path.Combine(folder, "picture.png");
        var (code, _, error) = await Run("--size", "270x480", "--language", "en-GB", "--capture", file, "--after", "0.5");

        Assert.Equal((0, ""), (code, error));
        // The title of the next start.
        Assert.Equal("Colour by number · Sparvelle", await File.ReadAllTextAsync(Path.Combine(folder, "title-coloring")));
        var picture = Texture.Decode(await File.ReadAllBytesAsync(file))!;
        Assert.Equal((270, 480), (picture.Width, picture.Height));
        Assert.True(picture.GetPixels().Distinct().Count() > 10);
    }

    [Fact]
    public async Task An_artists_files_become_a_package_with_previews_and_a_broken_one_changes_nothing()
    {
        NeedsDisplay();
        var (stem, made) = (new Gameplays.Coloring.Tests.ArtistFiles("good_morning", folder).Stem, Path.Combine(folder, "made"));
        var catalogue = Path.Combine(made, "Remote", "ContentConfigV17.json");

        Assert.Equal(0, (await Run("convert", stem, "--to", made, "--collection", "mornings")).Code);
        var before = await File.ReadAllTextAsync(catalogue);
        Assert.Contains("good_morning", before);
        Assert.Equal(7, Directory.GetFiles(made, "*_4096.png", SearchOption.AllDirectories).Length);

        File.Delete(stem + "_palette.png");
        var (code, _, error) = await Run("convert", stem, "--to", made);
        Assert.Equal((1, before), (code, await File.ReadAllTextAsync(catalogue)));
        Assert.Contains("good_morning_palette.png: There is no such file.", error);
    }

    [Fact]
    public async Task A_second_start_leaves_its_link_with_the_first_and_a_signal_ends_that_in_order()
    {
        NeedsDisplay();
        // Nothing was done in this one yet.
        using var first = Start(arguments: ["--game", "diamond"]);
        while (!File.Exists(Path.Combine(folder, "diamond", "preferences.db"))) await Task.Delay(20);

        Assert.Equal(0, (await Run("orvane://hello")).Code);
        Assert.Equal(0, (await Run("--data", Directory.CreateSymbolicLink(Path.Combine(folder, "link"), folder).FullName + "/")).Code);
        var (code, _, error) = await Run("--game", "diamond", "--capture", Path.Combine(folder, "picture.png"));
        Assert.Equal((1, "This game is running already: close it first."), (code, error.Trim()));
        // Of a closed terminal hears whoever was started there.
        Process.Start("sh", ["-c", $"kill -HUP {first.Id}; sleep 1"]).WaitForExit();
        Assert.False(first.HasExited);

        Process.Start("sh", ["-c", $"kill -TERM {first.Id}"]).WaitForExit();
        await first.WaitForExitAsync();
        Assert.Equal(0, first.ExitCode);
    }

    [Fact]
    public async Task A_plain_start_leads_back_to_the_game_that_was_played_last()
    {
        NeedsDisplay();
        // It does a part of a picture.
        var (code, _, error) = await Run("--game", "jigsaw", "--try");
        Assert.True(code == 0, error);
        Assert.Equal(("jigsaw", "diamond", "coloring"), (Plain().Game, Plain("diamondpainting://hello").Game, Plain("--try").Game));

        var note = Path.Combine(PhoneFolder.In(folder), Options.LastGameNote);
        // As a virus scanner or a backup does.
        var held = new FileStream(note, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        var start = Task.Run(() => Plain().Game);
        await Task.Delay(100);
        await held.DisposeAsync();
        Assert.Equal("jigsaw", await start);

        await File.WriteAllTextAsync(note, "chess");
        Assert.Equal("coloring", Plain().Game);

        // Whoever comes back to pictures need not paint.
        using var game = Start(arguments: ["--game", "jigsaw"]);
        while (await File.ReadAllTextAsync(note) != "jigsaw") await Task.Delay(100);
        // Nor whoever had a short look into another game, and was led back to this one.
        await File.WriteAllTextAsync(note, "diamond");
        await Run("pelmorajigsaw://user_action/openApp");
        while (await File.ReadAllTextAsync(note) != "jigsaw") await Task.Delay(100);
        game.Kill();
        await game.WaitForExitAsync();

        Options Plain(params string[] more) => Options.Parse(["--data", folder, .. more]);
    }

    [Theory]
    [InlineData("coloring/preferences.db", "cannot be opened")]
    [InlineData("keys.json", "cannot use its data folder")]
    public async Task A_start_that_fails_says_why(string file, string expected)
    {
        NeedsDisplay();
        Directory.CreateDirectory(Path.Combine(PhoneFolder.In(folder), file));
        var (code, _, error) = await Run("--size", "270x480", "--capture", Path.Combine(folder, "picture.png"), "--after", "0.5");

        Assert.Equal(1, code);
        Assert.Contains(expected, error);
        Assert.DoesNotContain("   at ", error);
    }

    [Theory]
    [InlineData("*SDL3.*")]
    [InlineData("*SkiaSharp.*")]
    [InlineData("*HarfBuzzSharp.*")]
    [InlineData("built")]
    public async Task A_program_of_which_a_part_is_missing_asks_for_the_whole_zip(string part)
    {
        NeedsDisplay();
        var (whole, copy) = (Path.GetDirectoryName(Program)!, Directory.CreateDirectory(Path.Combine(folder, "program")).FullName);
        var missing = Directory.GetFileSystemEntries(whole, part).Where(path => Path.GetExtension(path) != ".dll" || OperatingSystem.IsWindows()).ToHashSet();
        Assert.NotEmpty(missing);
        foreach (var path in Directory.GetFileSystemEntries(whole).Where(path => !missing.Contains(path)))
        {
            var place = Path.Combine(copy, Path.GetFileName(path));
            // The program looks for the others beside itself, wherever a link leads.
            if (Path.GetFileName(path).StartsWith("Orvane.Desktop")) File.Copy(path, place);
            else if (Directory.Exists(path)) Directory.CreateSymbolicLink(place, path);
            else File.CreateSymbolicLink(place, path);
        }

        Directory.CreateSymbolicLink(Path.Combine(copy, "assets"), PersistentData.AppData);
        using var program = Start(Path.Combine(copy, Path.GetFileName(Program)), withDisplay: true, "--size", "270x480", "--capture", Path.Combine(folder, "picture.png"));
        var error = await program.StandardError.ReadToEndAsync();
        await program.WaitForExitAsync();

        Assert.Equal((1, "A part of the program is missing. Please unpack the whole zip, and start it from there."), (program.ExitCode, error.Trim()));
    }

    [Fact]
    public async Task A_picture_that_never_ends_is_given_up_when_it_is_asked_to_end()
    {
        // A signal that comes before the program listens ends it in the system's own way.
        const int EndedBySystem = 143;
        var (code, error) = (EndedBySystem, "");
        for (var wait = 2000; code == EndedBySystem && wait < 60_000; wait *= 2)
        {
            using var drawing = Start(withDisplay: false, "look", "Showcase", "--after", "1000000");
            await Task.Delay(wait);
            Process.Start("sh", ["-c", $"kill -TERM {drawing.Id}"]).WaitForExit();

            error = await drawing.StandardError.ReadToEndAsync();
            await drawing.WaitForExitAsync();
            code = drawing.ExitCode;
        }

        Assert.Equal((1, "It was asked to end before everything was drawn."), (code, error.Trim()));
    }

    [Theory]
    [InlineData(2, "coloring, diamond, crossstitch, jigsaw, blockjigsaw", "--game", "chess")]
    [InlineData(2, "There is no option --gmae", "--gmae")]
    [InlineData(1, "There is no display to open a window on")]
    public async Task What_cannot_work_is_said_in_one_sentence(int expectedCode, string expected, params string[] arguments)
    {
        var (code, _, error) = await Run(withDisplay: false, arguments);
        Assert.Equal(expectedCode, code);
        Assert.Contains(expected, error);
        Assert.Single(error.TrimEnd().Split('\n'));
    }

    [Fact]
    public async Task A_window_that_comes_along_to_other_displays_changes_nothing_of_what_was_left_there()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only a virtual screen can change its size.");
        // Other tests share the usual one.
        using var screen = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", "1280x1024x24", "-noreset"]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        var number = await screen.StandardOutput.ReadLineAsync();
        Assert.NotNull(number);
        var display = $"DISPLAY=:{number}";
        var left = Path.Combine(PhoneFolder.In(folder), "window-phone-800x600");
        await File.WriteAllTextAsync(left, "500x400");
        await File.WriteAllTextAsync(Path.Combine(PhoneFolder.In(folder), "window-phone"), "300x200");
        using var game = Process.Start("env", ["-u", "XDG_RUNTIME_DIR", display, Program, "--data", folder]);
        while (!File.Exists(Path.Combine(folder, "coloring", "preferences.db"))) await Task.Delay(20);

        using var change = Process.Start("env", [display, "xrandr", "--output", "screen", "--off", "--fb", "800x600"]);
        await change.WaitForExitAsync();
        Process.Start("sh", ["-c", $"kill -TERM {game.Id}"]).WaitForExit();
        await game.WaitForExitAsync();
        Process.Start("sh", ["-c", $"kill -TERM {screen.Id}"]).WaitForExit();

        Assert.Equal((0, 0), (change.ExitCode, game.ExitCode));
        Assert.Equal("500x400", await File.ReadAllTextAsync(left));
    }

    private static void NeedsDisplay() =>
        Assert.SkipWhen(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null, "There is no display; ./test brings one.");

    private Task<(int Code, string Output, string Error)> Run(params string[] arguments) => Run(withDisplay: true, arguments);

    private async Task<(int Code, string Output, string Error)> Run(bool withDisplay, params string[] arguments)
    {
        using var program = Start(withDisplay, arguments);
        var (output, error) = (program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();
        return (program.ExitCode, await output, await error);
    }

    private Process Start(bool withDisplay = true, params string[] arguments) => Start(Program, withDisplay, arguments);

    private Process Start(string program, bool withDisplay, params string[] arguments)
    {
        var start = new ProcessStartInfo(program) { RedirectStandardOutput = true, RedirectStandardError = true };
        foreach (var argument in (string[])["--data", folder, .. arguments]) start.ArgumentList.Add(argument);
        // As in many containers.
        start.Environment.Remove("XDG_RUNTIME_DIR");
        if (!withDisplay)
        {
            start.Environment.Remove("DISPLAY");
            start.Environment.Remove("WAYLAND_DISPLAY");
        }

        return Process.Start(start)!;
    }
}
