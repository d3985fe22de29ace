using Orvane.Content;
using Orvane.Engine.Json;
using Orvane.Gameplays.Jigsaw;

namespace Orvane.Gameplays.Puzzles.Tests;

/// <summary>What the jigsaws keep in files: progress, and recorded plays.</summary>
public sealed class RecordTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("""["5","2","5","9"]""", "5 2 9")]
    [InlineData("[]", "")]
    [InlineData("""["5","2""", null)]
    [InlineData("""["5","0"]""", null)]
    [InlineData("""{"5":1}""", null)]
    public void Progress_is_read_in_its_order_or_put_aside_whole(string stored, string? pieces)
    {
        ProgressFile.Save("fox", stored);

        Assert.Equal(pieces ?? "", string.Join(' ', ProgressFile.Parse("fox", ProgressFile.Load("fox"))));
        Assert.Equal(stored, File.ReadAllText(ProgressFile.PathOf("fox") + (pieces is null ? ".damaged" : "")));
    }

    [Fact]
    public void Pieces_that_found_no_room_on_the_disk_are_still_laid_and_written_when_there_is_some()
    {
        ProgressFile.Save("fox", """["5"]""");
        var folder = Path.GetDirectoryName(ProgressFile.PathOf("fox"))!;
        Directory.Move(folder, folder + " aside");
        File.WriteAllText(folder, "in the way");
        Assert.ThrowsAny<SystemException>(() => ProgressFile.Save("fox", """["5","2"]"""));

        Assert.Equal("""["5","2"]""", ProgressFile.Load("fox"));

        File.Delete(folder);
        ProgressFiles.WriteRest();
        Assert.Equal("""["5","2"]""", File.ReadAllText(ProgressFile.PathOf("fox")));
    }

    [Fact]
    public void Records_stay_until_they_have_arrived_and_replay_in_their_order()
    {
        var folder = Path.Combine(PersistentData.Folder, "GameplayRecords");
        var service = new Service();
        var actions = new PlayerGameplayActionRecorder(new Jigsaw.TimeProvider(), new Node().Add<Updater>());
        var recorder = new PlayerGameplayRecorder(new JigsawPlayerGameplayRecorder(
            actions, new PlayerGameplayActionUploader(service), new PlayerGameplayActionPersistence(PlayerGameplayRecorderFactory.CreatePath("fox"))));
        recorder.Start();
        recorder.RegisterForRecordScrollPosition(() => -0.5f);
        host.Seconds(1);
        recorder.RecordPieceExtracted(new PieceID(7));
        recorder.Upload();
        recorder.RecordPieceCorrectlyPlaced(new PieceID(7));
        recorder.Upload();

        Assert.Equal(2, service.Requests.Count);
        service.Requests[0].Answer.SetResult(false);
        service.Requests[1].Answer.SetResult(true);
        host.Frames(2);
        Assert.Equal(service.Requests[0].Data, File.ReadAllText(Assert.Single(Directory.GetFiles(folder))));

        foreach (var (i, request) in service.Requests.Index()) File.WriteAllBytes(Path.Combine(folder, $"{i}.zip"),
            Convert.FromBase64String(request.Data));
        Assert.Equal(["scroll_viewports", "extracted", "correctly_placed"], JsonMerger.ParseFilesInFolder(folder).Values.Select(action =>
            action["action"].Value));
    }

    [Theory]
    [InlineData(3.25f)]
    [InlineData(5000f)]
    public void Two_actions_of_one_moment_follow_each_other(float time)
    {
        SortedList<float, JsonNode> actions = [];
        foreach (var action in (string[])["first", "first", "second"]) JsonMerger.AddWithTimestampCheck(actions, time, action);

        Assert.Equal(["first", "second"], actions.Values.Select(action => action.Value));
    }

    private sealed class Service : IUploader
    {
        public List<(string Data, TaskCompletionSource<bool> Answer)> Requests { get; } = [];

        public Task<bool> Upload(string data)
        {
            Requests.Add((data, new TaskCompletionSource<bool>()));
            return Requests[^1].Answer.Task;
        }
    }
}
