using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Tours.Tests;

/// <summary>Plays without sense, from a seed, and watches over what no play may break.</summary>
public sealed class Monkey(Tour tour, int seed, string arguments)
{
    private const int StepsOfRound = 60;
    private const int StepsToMenu = 400;
    private const int StepsOfVisit = 15;
    private const double SecondsToDisk = 2;
    private const double SecondsOfEmptyScreen = 2;

    /// <summary>Whoever asks the backend once or twice waits for so long after the last failure, and tells of it only then.</summary>
    private const double SecondsToGiveUp = 6;
    private const float Rounding = 0.001f;

    private static readonly string[] Games = ["coloring", "diamond", "crossstitch", "jigsaw", "blockjigsaw"];
    private static readonly string[] Windows = ["540x960", "1920x1080", "1200x1000", "2560x1080", "450x1050"];
    private static readonly string[] Texts = ["a", "Ida", "ABCD2345", "<b>x</b>", "../..", "日本", " ", new('w', 300)];
    private static readonly int[] Statuses = [400, 401, 404, 429, 500, 503];

    private static readonly string[] OfMissingAnswers = ["failed to", "couldn't", "could not", "is empty", "unauthorized", "internal server error"];

    /// <summary>A record tells so of a player who left in the moment in which it was saved. Nothing is lost by that.</summary>
    private const string LeftWhileSaving = "data doesn't match last saved MD5";

    /// <summary>After a tap on a thing with one of these words in its path, a player may have less than before.</summary>
    private static readonly string[] Costly = ["Buy", "Reset", "Cloud", "Account", "SignIn"];

    private readonly Random chance = new(seed);
    private readonly Queue<string> deeds = [];
    private int coins;
    private Dictionary<string, float> works = [];
    private bool mayHaveLess, hadTroubles;

    /// <summary>Each error that was logged, with what led to it.</summary>
    public List<string> Findings { get; } = [];

    /// <summary>How far the player has come with each picture, from 0 to 1.</summary>
    private static Dictionary<string, float> Works => Orl.Get<IUserState>()!.PlayableContent.AllItems.DistinctBy(art => art.Id)
        .ToDictionary(art => art.Id, art => art.IsFinished() ? 1 : art.NormalizedProgress());

    private static bool IsInMenu => Tour.IsUncovered && Player.OpenArt is null && Sight.Find("SettingsButton").Any(button => Sight.PlaceToTap(button) is not null);

    private string TroublesFile => Path.Combine(tour.DataFolder, "troubles.json");

    /// <summary>Some wild steps, and the way back to the menu.</summary>
    /// <param name="withTroubles">Whether the backend fails during this round.</param>
    public void PlayRound(bool withTroubles)
    {
        try
        {
            hadTroubles = withTroubles;
            if (withTroubles) File.WriteAllText(TroublesFile, $$"""{ "/api/": { "status": {{Pick(Statuses)}} } }""");
            tour.Until(() => Tour.IsUncovered, seconds: 60);
            for (var step = 0; step < StepsOfRound; step++) Step();
            File.Delete(TroublesFile);
            if (withTroubles) tour.Seconds(SecondsToGiveUp);
            FindMenu();
            CheckWhatIsOwned();
            NoteErrors();
        }
        catch (Exception failure)
        {
            throw new InvalidOperationException($"{string.Join("\n\n", Findings)}\n\nSeed {seed} got no further after:\n{string.Join('\n', deeds)}", failure);
        }
    }

    private void Step()
    {
        switch (chance.Next(100))
        {
            case < 50: TapControl(times: 1); break;
            case < 58: TapControl(times: 2); break;
            case < 64: Do("tap anywhere", () => tour.Tap(Anywhere())); break;
            case < 73: Drag(); break;
            case < 76: Do("two fingers", TwoFingers); break;
            case < 80: Do("wheel", () => tour.Wheel(Anywhere(), chance.Next(-4, 5))); break;
            case < 85: Do("escape", () => tour.Press(Key.Escape)); break;
            case < 87: Do("type", () => tour.Type(Pick(Texts))); break;
            case < 90: Do("wait", () => tour.Seconds(chance.Next(1, 7))); break;
            case < 91: Do("leave the window and come back", tour.ComeBackToWindow); break;
            case < 92: Resize(Pick(Windows)); break;
            case < 97: Work(); break;
            case < 98: Do("the clock jumps", () => tour.UtcNow += TimeSpan.FromHours(Pick([-30, -1, 1, 13, 25, 24 * 9]))); break;
            case < 99 when chance.Next(6) == 0: VisitSister(); break;
            case < 99: Restart(); break;
            default: Kill(); break;
        }

        tour.Frames(Pick([1, 3, 10, 30, 60]));
        if (tour.HasQuit) Restart();
        if (chance.Next(8) == 0) LookAtScreen();
    }

    private void LookAtScreen()
    {
        if (!IsEmpty()) return;

        tour.Seconds(SecondsOfEmptyScreen);
        if (IsEmpty()) throw new InvalidOperationException($"The screen has stayed empty for {SecondsOfEmptyScreen} s.");

        static bool IsEmpty()
        {
            var picture = Renderer.Capture(27, 48);
            var isEmpty = !picture.Colors.ContainsAnyExcept(picture.Colors[0]);
            EngineObject.DestroyNow(picture);
            return isEmpty;
        }
    }

    private void TapControl(int times)
    {
        // Each kind of control is as likely as another, however many tiles and colours there are.
        var kinds = Node.FindComponents<Control>().Select(static control => control.Node)
            .Where(static node => Sight.IsSeen(node) && Sight.PlaceToTap(node) is not null)
            .GroupBy(static node => node.Name.Split('#')[0].TrimEnd([.. "0123456789"])).OrderBy(static kind => kind.Key, StringComparer.Ordinal).ToArray();
        if (kinds.Length == 0) return;

        var target = Pick(Pick(kinds).ToArray());
        var at = Sight.MiddleOf(target);
        Do($"tap {target.Path} × {times}", () =>
        {
            for (var tap = 0; tap < times; tap++)
            {
                tour.Tap(at);
                tour.Frames(chance.Next(6));
            }
        });
    }

    private void Drag() => Do("drag", () => tour.Drag(Anywhere(), Anywhere(), seconds: Pick([0.05, 0.2, 0.6]), rest: Pick([0, 0.15])));

    /// <summary>They come, move and go each on its own.</summary>
    private void TwoFingers()
    {
        Vector2[] at = [Anywhere(), Anywhere()];
        var isDown = new bool[2];
        for (var frame = chance.Next(2, 40); frame > 0 || isDown.Contains(true); frame--)
        {
            for (var finger = 0; finger < 2; finger++)
            {
                if (isDown[finger]) at[finger] += new Vector2(chance.Next(-60, 61), chance.Next(-60, 61));
                var changes = frame <= 0 ? isDown[finger] : chance.Next(8) == 0;
                if (changes) isDown[finger] = !isDown[finger];
                if (changes || isDown[finger])
                    Input.Report(finger, at[finger], !changes ? TouchPhase.Moved : isDown[finger] ? TouchPhase.Began : TouchPhase.Ended);
            }

            tour.Frames();
        }
    }

    private void Resize(string window) => Do($"pull the window to {window}", () => tour.Resize(window));

    /// <summary>Random taps would never finish a picture, nor often open one.</summary>
    private void Work()
    {
        if (IsInMenu && Player.Arts.Any(art => !art.IsFinished() && art.GetLockType() == ArtLockType.Unlocked && art.Collection.IsUnlocked()))
            Do("open a picture", () => tour.AskForFreeArt());
        else if (Tour.IsUncovered && Player.OpenArt is not null && Sight.Find("SettingsButton").Any(button => Sight.PlaceToTap(button) is not null))
        {
            var percentage = Pick([30, 99, 100, 100]);
            Do($"work up to {percentage} %", () => Player.Do(percentage));
        }
    }

    private void Restart()
    {
        Do("restart", () => tour.Restart(later: TimeSpan.FromHours(Pick([0, 0, 5, 26]))));
        tour.Until(() => Tour.IsUncovered, seconds: 60);
    }

    /// <summary>The games of a player share friends, journey and gifts.</summary>
    private void VisitSister()
    {
        Start(arguments.Replace(Games.First(arguments.Split(' ').Contains), Pick(Games)));
        for (var step = 0; step < StepsOfVisit; step++) Step();
        Start(arguments);

        void Start(string game)
        {
            Do($"start {game}", () => tour.Restart(game));
            tour.Until(() => Tour.IsUncovered, seconds: 60);
        }
    }

    /// <summary>What lies a moment back is on the disk.</summary>
    private void Kill()
    {
        Do("kill", () =>
        {
            tour.Seconds(SecondsToDisk);
            tour.KillAndRestart();
        });
        tour.Until(() => Tour.IsUncovered, seconds: 60);
    }

    private void FindMenu()
    {
        for (var step = 0; step < StepsToMenu && !IsInMenu; step++)
        {
            // Lessons want a stroke, and some popups their own button.
            if (step % 4 == 1) TapControl(times: 1);
            else if (step % 4 == 3) Drag();
            else Do("escape", () => tour.Press(Key.Escape));
            tour.Seconds(0.4);
            if (tour.HasQuit) Restart();
        }

        tour.Until(() => IsInMenu, seconds: 1, "the way back to the menu");
    }

    private void CheckWhatIsOwned()
    {
        var (coinsNow, worksNow) = (Player.Coins, Works);
        var lost = works.Where(work => worksNow.GetValueOrDefault(work.Key) < work.Value - Rounding)
            .Select(work => $"{work.Key} from {work.Value} to {(worksNow.TryGetValue(work.Key, out var now) ? now : "nothing")}").ToList();
        Assert.True(mayHaveLess || coinsNow >= coins && lost.Count == 0, $"Coins went from {coins} to {coinsNow}, and pictures: {string.Join(", ", lost)}.");
        (coins, works, mayHaveLess) = (coinsNow, worksNow, false);
    }

    private void NoteErrors()
    {
        foreach (var error in tour.TakeErrors().Where(error => !error.Contains(LeftWhileSaving)))
            if (!hadTroubles || !IsOfBackend(error)) Findings.Add($"{error}\n{(hadTroubles ? "The backend failed. " : "")}After:\n{string.Join('\n', deeds.TakeLast(6))}");
    }

    /// <summary>The failing backend explains it: a status, or a caller that tells what it did not get.</summary>
    private static bool IsOfBackend(string error) =>
        Statuses.Any(status => error.Contains($"{status}")) || OfMissingAnswers.Any(words => error.Contains(words, StringComparison.OrdinalIgnoreCase));

    private void Do(string deed, Action action)
    {
        deeds.Enqueue($"  {tour.UtcNow:MM-dd HH:mm:ss} {deed}");
        if (deeds.Count > 14) deeds.Dequeue();
        // A tap anywhere may meet any button that is on the screen.
        mayHaveLess |= Costly.Any(deed.Contains) || Sight.Shows("Buy") || Sight.Shows("ArtProgressResetPopup");
        action();
        NoteErrors();
    }

    private Vector2 Anywhere() => new(chance.Next(1, Screen.Width), chance.Next(1, Screen.Height));

    private T Pick<T>(T[] among) => among[chance.Next(among.Length)];
}
