using Orvane.Engine;
using static Orvane.Tests.CloudWorld;

namespace Orvane.Services.Tests;

/// <summary>
/// Two phones do anything in any order. Whatever the network and the player do, a finished picture leaves a phone or the cloud only
/// after the player has chosen the other record, or when another player takes the phone over and the first one's cloud has it.
/// </summary>
public sealed class NothingIsLostTests
{
    private const int Steps = 60;

    private readonly HashSet<string> givenUp = [];

    /// <summary>What waits in the cloud for somebody who has played here before.</summary>
    private readonly HashSet<string> leftBehind = [];

    private readonly Dictionary<string, string[]> lastSeen = [];
    private readonly List<string> story = [];
    private CloudWorld world = null!;
    private Random random = null!;
    private string phone = "a";
    private string? loss;
    private double troubles;
    private bool prefersOwnRecord;

    /// <summary>ORVANE_ROWS asks for a longer search.</summary>
    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, int.TryParse(Environment.GetEnvironmentVariable("ORVANE_ROWS"), out var rows) ? rows : 8)];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_finished_picture_goes_only_by_a_choice(int seed)
    {
        using var closing = world = new CloudWorld { Wire = Carry };
        random = new Random(seed);
        Start();
        for (var step = 0; step < Steps; step++)
        {
            Act(step);
            Watch(frames: random.Next(3) == 0 ? random.Next(4) : random.Next(60));
        }

        // Once all is well again, each phone gets its pictures into the cloud.
        troubles = 0;
        foreach (var name in (string[])["a", "b"])
        {
            phone = name;
            Start();
            for (var attempt = 0; attempt < 4; attempt++)
            {
                Answer();
                Watch(frames: 60);
                world.Save();
            }

            Assert.Equal(Finished, world.FinishedInCloud());
        }
    }

    private void Act(int step)
    {
        switch (random.Next(14))
        {
            case < 3: Do($"finish {phone}{step}", () => world.Finish($"{phone}{step}")); break;
            case < 6: Do("save", () => _ = Manager.Save()); break;
            case 6: Do("sign in", () => world.SignIn(random.Next(5) == 0 ? "robin" : "hazel")); break;
            case 7 when random.Next(2) == 0: Do("sign out", LibraryWorld.Get<IFacebookAuthLogin>().SignOut); break;
            case 7: Do("load", Manager.Load); break;
            case 8: Do("weather", () => troubles = random.Next(3) * 0.4); break;
            case 9: Do("time", () => Watch(frames: 120, seconds: 0.1)); break;
            case 10 or 11: Answer(); break;
            default:
                if (random.Next(2) == 0) Do("kill", world.Kill);
                phone = random.Next(3) == 0 ? phone : phone == "a" ? "b" : "a";
                Do($"start {phone}", Start);
                break;
        }
    }

    private void Do(string what, Action action)
    {
        story.Add(what);
        action();
    }

    private void Start()
    {
        world.SwitchOn(phone);
        world.Start();
        prefersOwnRecord = false;
        var before = Player;
        LibraryWorld.Get<IPlayerAccountProvider>().OnPlayerAccountChanged += new EventSink(() =>
        {
            leftBehind.UnionWith(InCloud(before));
            before = Player;
            if (prefersOwnRecord) givenUp.UnionWith(InCloud(Player).Except(Finished));
            prefersOwnRecord = false;
        });
    }

    private void Answer()
    {
        if (Question is not { } question) return;

        var side = (StorageType)random.Next(2);
        var ofCloud = FinishedIn(UnmergedCloudRecord.Find()?.Data.newData);
        // Without a record in waiting the question is only about which player to be.
        if (UnmergedCloudRecord.Find() is not null) givenUp.UnionWith(side == StorageType.Cloud ? Finished.Except(ofCloud) : ofCloud.Except(Finished));
        else if (side == StorageType.Cloud) givenUp.UnionWith(Finished);
        else prefersOwnRecord = true;
        Do($"keep {side}", () => question.SetResult(side));
    }

    private void Watch(int frames, double seconds = 1 / 60d)
    {
        for (var frame = 0; frame <= frames; frame++)
        {
            Compare($"phone {phone}", lastSeen.GetValueOrDefault(phone, []), [.. lastSeen[phone] = Finished, .. leftBehind]);
            Assert.True(loss is null, $"{loss} after: {string.Join(", ", story)}");
            if (frame < frames) world.Frame(seconds);
        }
    }

    private void Compare(string place, string[] before, string[] after)
    {
        if (before.Except(after).Except(givenUp).FirstOrDefault() is { } art) loss ??= $"{place} has lost {art}";
    }

    private async Task<WebResponse> Carry(WebRequest request, Func<WebResponse> send)
    {
        var trouble = random.NextDouble() < troubles ? random.Next(4) : -1;
        var failure = WebResponse.Failed(WebResult.ConnectionError, "The wire is cut.");
        if (trouble == 0) return failure;
        if (trouble == 1) await Waits.Frames(random.Next(1, 200));

        var player = request.Address.Contains("put_value") ? new PlayerAuthorizationId(request.Headers[0].Value, request.Headers[1].Value) : null;
        var before = InCloud(player);
        var answer = send();
        Compare("the cloud", before, InCloud(player));
        if (trouble == 2) await Waits.Frames(random.Next(1, 200));
        return trouble == 3 ? failure : answer;
    }

    private string[] InCloud(PlayerAuthorizationId? player) => player is null ? [] : FinishedIn(new DataPacker().Unzip(world.Stored(player)));
}
