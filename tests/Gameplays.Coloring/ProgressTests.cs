namespace Orvane.Gameplays.Coloring.Tests;

public class ProgressTests
{
    [Fact]
    public void Only_what_belongs_to_the_picture_is_left_and_only_once()
    {
        var progress = new SerializableArtProgress();
        foreach (var shape in (int[])[2, 2, 7, -1, 0]) progress.AddShape(shape);
        progress.AddSpots([1, 1, 5, 3, -2], 1);
        progress.AddSpots([0], 2);
        progress.AddSpots([0], 9);

        progress.RemoveForeign([3, 4, 5]);

        Assert.Equal<short>([2, 0], progress.shapesProgress);
        Assert.Equal([1, 3], progress.GetShapeColoredSpots(1)!);
        // Spots of a finished shape are already counted with it.
        Assert.Null(progress.GetShapeColoredSpots(2));
        Assert.Null(progress.GetShapeColoredSpots(9));
    }

    [Fact]
    public void Lists_of_shapes_come_back_from_their_file()
    {
        List<short> shapes = [0, 5, 32767, 12];
        Assert.Equal(shapes, SerializableArtProgress.DecompressV2ShapesData(SerializableArtProgress.CompresV2ShapesData(shapes), out var isWhole));
        Assert.True(isWhole);
    }

    [Fact]
    public void Spots_without_a_finished_shape_are_no_damage_but_garbage_is()
    {
        var progress = new SerializableArtProgress();
        progress.DeserializeShapes(new DataControlByVersion<byte[]>(progress.GetSerialzedShapesProgress(), 2));
        progress.DeserializeShapes(new DataControlByVersion<byte[]>([], 2));

        Assert.Throws<InvalidDataException>(() => progress.DeserializeSpots(["0:1:2", "garbage"]));
        Assert.Equal([1, 2], progress.GetShapeColoredSpots(0));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(20)]
    [InlineData(300)]
    [InlineData(-3)]
    public void A_list_that_breaks_off_is_told_from_a_whole_one(int length)
    {
        short[] shapes = [.. Enumerable.Range(0, 300).Select(static shape => (short)(shape * 7))];
        var data = SerializableArtProgress.CompresV2ShapesData([.. shapes]);
        var progress = new SerializableArtProgress();

        Assert.Throws<InvalidDataException>(() => progress.DeserializeShapes(new DataControlByVersion<byte[]>(data[..(length < 0 ? data.Length + length : length)], 2)));

        Assert.Equal(shapes[..progress.shapesProgress.Count], progress.shapesProgress);
    }

    [Fact]
    public void Repeated_and_foreign_ids_in_the_files_do_not_keep_a_picture_from_its_end()
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        foreach (var spot in art.Spots.Take(40)) art.TapOn(spot);
        var colored = art.ColoredSpots;
        art.Close();

        var file = Directory.EnumerateFiles(art.ProgressFolder, "*", SearchOption.AllDirectories).Single(static path => Path.GetFileName(path).Contains("shapes", StringComparison.OrdinalIgnoreCase));
        File.WriteAllBytes(file, SerializableArtProgress.CompresV2ShapesData([1, 1, 500, -3]));
        // As after a new start of the program.
        Orl.Get<IColoringPersistentProgressManagerCache>()!.cache = null;
        art.Open();

        Assert.True(art.Shapes[1].Progress!.isFinished);
        Assert.Equal(colored + art.Shapes[1].Progress!.spotProgresses.Length, art.ColoredSpots);
        Assert.Equal(art.ColoredSpots / (float)art.Spots.Count, art.Gameplay.ProgressInfoProvider.GetProgress(), 5);
    }

    [Fact]
    public void A_finished_picture_replays_whole_and_leaves_alone_what_somebody_else_has_begun_there()
    {
        using var art = new OpenedArt();
        art.Gameplay.ProgressSimulator.Simulate(50);
        var colored = art.ColoredSpots;
        art.Close();
        var files = ReadFiles();

        art.Open(wasFinished: true);
        var (replay, shapes) = (Engine.Node.FindComponents<TimelapseController>()[0], Engine.Node.FindComponents<SVGImageShapesRenderer>()[0]);
        art.Host.Until(() => replay.Playing);
        art.Host.Until(() => !replay.Playing || shapes.GetActiveRenderers().Count == art.Shapes.Count);
        Assert.True(replay.Playing);
        art.Close();
        Assert.Equal(files, ReadFiles());

        art.Open();
        Assert.Equal(colored, art.ColoredSpots);

        string[] ReadFiles() => [.. Directory.GetFiles(art.ProgressFolder).Order().Select(static file => Convert.ToHexString(File.ReadAllBytes(file)))];
    }

    [Theory]
    [InlineData("78DAFF")]
    [InlineData("78BB33")] // asks for a dictionary
    public void A_picture_whose_file_is_damaged_opens_with_what_is_left(string damage)
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        foreach (var spot in art.Spots.Take(40)) art.TapOn(spot);
        art.Close();

        var file = Directory.GetFiles(art.ProgressFolder, "*_shapes_v2.dat").Single();
        File.WriteAllBytes(file, [.. Convert.FromHexString(damage), .. new byte[20]]);
        // As after a new start of the program.
        Orl.Get<IColoringPersistentProgressManagerCache>()!.cache = null;
        art.Open();

        Assert.NotEqual(0, art.ColoredSpots);
        Assert.True(File.Exists(file + ".damaged"));
    }

    [Theory]
    [InlineData("shapes_v2")]
    [InlineData("spots")]
    public void Work_that_another_program_holds_for_a_moment_is_not_saved_over(string file)
    {
        using var art = new OpenedArt();
        art.ZoomIn();
        foreach (var spot in art.Spots.Take(40)) art.TapOn(spot);
        var colored = art.ColoredSpots;
        art.Close();
        // As after a new start of the program.
        Orl.Get<IColoringPersistentProgressManagerCache>()!.cache = null;

        var id = Path.GetFileName(art.ProgressFolder)["art_".Length..];
        var progress = new PersistentProgressManager(id);
        using (new FileStream(Path.Combine(art.ProgressFolder, $"{id}_{file}.dat"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Throws<IOException>(progress.GetProgress);
        // As whoever closes the scene does.
        progress.SaveProgress();

        art.Open();
        Assert.NotEqual(0, colored);
        Assert.Equal(colored, art.ColoredSpots);
    }
}
