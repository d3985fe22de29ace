/*
 * Follows the progress of one art through placing cells, saving and opening again, including a
 * blocked disk, unusable files and an art finished earlier. Each test opens a GridWorld, finishes
 * cells through its State and saves through its Progress; a second Open in the same world then
 * plays the part of the next start.
 */
using Orvane.Engine.Drawing;
using Orvane.Gameplays.GridPainting;
using static Orvane.Gameplays.Grid.Tests.GridWorld;

namespace Orvane.Gameplays.Grid.Tests;

public class ProgressTests
{
    private static string ProgressFile => GameplayProgress.GetArtProgressPath(Art);

    [Fact]
    public void Cells_come_back_with_the_order_in_which_they_were_placed()
    {
        using var world = new GridWorld();
        world.Open(Checkers(10));
        // The list runs backwards, from the last cell to the first, so that the order of placing
        // differs from the order of the pixels.
        var cells = world.Grid.GetOpaqueCells().Reverse().ToList();
        cells[..60].ForEach(world.State.FinishPiece);
        world.Progress.Save();

        world.Open(Checkers(10));
        // The 60 cells are six full columns with 5 Ink cells each. Of the 50 Ink cells 30 are
        // done, which leaves 20.
        Assert.Equal((60, 20), (world.State.FinishedCellsCount, world.State.ItemsLeftByColor(Ink)));
        cells[60..].ForEach(world.State.FinishPiece);
        // The n-th cell placed, counted from 0, is stored as 1 + n * 180 / 100: 1 for the first,
        // 91 for n = 50, 179 for n = 99. Cells are listed column by column, so n = 50 is (4, 9),
        // pixel 94. The last value shows that counting went on from 60 after reopening.
        Assert.Equal([1, 91, 179], new[] { 99, 94, 0 }.Select(place => (int)world.Progress.OrderMap!.Pixels[place]));
        Assert.False(world.Grid.IsPlaced(new Cell(-1, 0)));
    }

    [Fact]
    public void Cells_that_found_no_room_on_the_disk_come_back_and_are_saved_with_the_next_picture()
    {
        using var world = new GridWorld();
        world.Open(Checkers(4));
        world.Grid.GetOpaqueCells().Take(3).ToList().ForEach(world.State.FinishPiece);
        // A directory in the place of the file makes writing fail.
        var obstacle = Directory.CreateDirectory(ProgressFile);
        Assert.ThrowsAny<SystemException>(world.Progress.Save);

        world.Open(Checkers(4));
        // Nothing reached the disk, so the three cells can only come from what was kept in memory
        // after the failed save.
        Assert.Equal(3, world.State.FinishedCellsCount);
        obstacle.Delete();
        // Saving another art must also write the progress that is still waiting.
        GameplayProgress.SaveContentProgress(GameplayProgress.GetEmptyProgress(4, 4), "other");
        Assert.True(File.Exists(ProgressFile));
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("foreign")]
    [InlineData("other size")]
    public void A_progress_file_that_does_not_fit_is_kept_aside(string fault)
    {
        using var world = new GridWorld();
        world.Open(Checkers(4));
        world.Progress.Save();
        var whole = Picture(4, 4, (_, _) => Color.White);
        // The three files are a PNG without its last 16 bytes, three bytes that are no picture,
        // and a sound picture 5 wide for a grid 4 wide.
        var old = fault switch { "cut" => whole[..^16], "foreign" => [1, 2, 3], _ => Picture(5, 4, (_, _) => Color.White) };
        File.WriteAllBytes(ProgressFile, old);

        world.Open(Checkers(4));
        world.Progress.Save();
        Assert.Equal(0, world.State.FinishedCellsCount);
        // The old bytes must survive unchanged under the new name, although the save has written a
        // fresh file.
        Assert.Equal(old, File.ReadAllBytes(ProgressFile + ".unreadable1"));
    }

    [Fact]
    public void An_art_that_was_finished_earlier_is_whole_and_writes_nothing()
    {
        using var world = new GridWorld();
        world.Open(Checkers(4), wasFinished: true);
        world.Progress.Save();
        // All cells count as placed, yet saving creates no progress file.
        Assert.Equal((0, false), (world.State.UnfinishedDiamondsCount, File.Exists(ProgressFile)));
    }

    [Fact]
    public void The_last_cell_is_counted_before_the_board_hears_of_it_and_no_cell_counts_twice()
    {
        using var world = new GridWorld();
        world.Open(Checkers(1));
        List<string> heard = [];
        var (state, progress) = (world.State, new ProgressInfoProvider());
        state.OnPieceFinished += progress.CreateHandler<Cell>(_ => heard.Add("piece"));
        state.OnGameFinished += progress.CreateHandler(() => heard.Add("game"));
        state.OnColorProgressChanged += progress.CreateHandler<Color>(color => heard.Add($"{state.ItemsLeftByColor(color)} left"));
        progress.OnBeforeArtFinished += progress.CreateHandler(() => heard.Add($"progress {progress.GetProgress()}"));

        // Only the second call places a cell. The one outside the grid and the repeated one raise
        // no event and log one error each, hence the 2 below.
        foreach (var cell in new Cell[] { new(-1, 0), new(0, 0), new(0, 0) }) state.FinishPiece(cell);
        // The progress was already announced while the last cell was being finished, so this call
        // must not announce it again.
        progress.OnArtFinish.Invoke();
        Assert.Equal(["0 left", "progress 1", "game", "piece"], heard);
        Assert.Equal(2, TestGame.Logged(LogSeverity.Error).Count());
    }
}
