/*
 * Drives the menu frame by frame and notes the time of single frames, since a mean would hide a
 * slow one. The setup prepares profile and messages, lets them arrive and then opens the tab for
 * the first time. ShowTab opens it, times what follows and fetches the list that Scroll moves.
 * OpenTab replaces the whole menu, so the list has to be fetched again after it. Close prints the
 * figures from the second half of the notes.
 */
using System.Diagnostics;
using BenchmarkDotNet.Attributes;
using Orvane.Bootstrap;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Engine.Json;
using Orvane.Gameplays.Coloring.Tests;
using Orvane.Social;
using Orvane.UI;

namespace Orvane.Benchmarks;

/// <summary>The friends' tab with 200 friends and 30 tiles, and everything but a graphics card. Each case also prints its single frames.</summary>
public class FriendsBenchmarks
{
    private const float FlingStep = 100;

    /// <summary>
    /// The room is reserved at once, so that growing does not fall into a measured frame.
    /// </summary>
    private readonly List<double> frames = new(1_000_000);
    private OpenedMenu menu = null!;
    private ScrollView list = null!;
    private int direction = 1;

    private static ITabsManager Tabs => Orl.Get<ITabsManager>()!;

    [GlobalSetup]
    public void Open()
    {
        menu = new OpenedMenu();
        // The answer below is built around the profile's id, which has to be there first.
        menu.Program.Host.Until(Orl.Get<IPlayerProfile>()!.IsReady, "The profile");
        var profile = Player(Orl.Get<IPlayerProfile>()!.GetProfileId(), 1);
        profile["version_id"] = 100;
        JsonArray friends = [.. Enumerable.Range(0, 200).Select(i => Player($"friend{i}", i))];
        profile["friends"] = friends;
        // Set before the refresh is requested, or the request would meet the old answer.
        menu.Program.Host.Network.Answer("get_profile_data", profile.ToString());
        Orl.Get<ISocialRefreshRequest>()!.RequestRefresh(force: true);
        // Only invitations fill the feed beyond twenty.
        for (var i = 0; i < 30; i++) Orl.Get<ISocialMessagesDebug>()!.AddMessage(new FriendsInvitationMessage($"m{i}", $"new{i}", "", $"New {i}", "avatar_2"));
        for (var i = 0; i < 60; i++) menu.Frame();

        ShowTab();
        Console.WriteLine($"// The very first opening: the slowest frame {frames.Max():0.0} ms.");
        // The first opening is printed by itself and must not count in the figures of Close.
        frames.Clear();
    }

    [GlobalCleanup]
    public void Close()
    {
        // The first ones run code that is not optimised yet.
        var warm = frames.Skip(frames.Count / 2).Order().ToList();
        // With 1,000 sorted times, index 950 is the one that 95 % stay below. Start notes no
        // frames and so prints nothing.
        if (warm.Count > 0) Console.WriteLine($"// Single frames: 95 % {warm[warm.Count * 95 / 100]:0.00} ms, the slowest {warm[^1]:0.0} ms.");
        menu.Dispose();
    }

    /// <summary>In a new menu; its loading is not among the single frames.</summary>
    [Benchmark, Bound("one frame 50 ms")]
    public void OpenTab()
    {
        Tabs.OpenTab(TabType.Collections, null, TransitionReason.TabButtonClicked);
        menu.Frame();
        // The old list compares equal to null once it is destroyed. The loop waits for that first,
        // so that ShowTab cannot find the old view, and then for the new menu to be uncovered.
        Orl.Get<IMainSceneReloader>()!.RequestReload(allowReloadEvenIfPopupOpened: true);
        while (list != null || !OpenedMenu.IsUncovered) menu.Frame();
        ShowTab();
    }

    [Benchmark, Bound("1.5 ms")]
    public void Scroll()
    {
        // Turns round at both ends and keeps its direction between them: from 1 the content's Y
        // grows until the position is 0, then it shrinks again.
        direction = list.VerticalPosition >= 1 ? 1 : list.VerticalPosition <= 0 ? -1 : direction;
        list.ContentY += direction * FlingStep;
        Frame();
    }

    /// <summary>The services that the start makes: they read the profile, the inbox and the outbox.</summary>
    [Benchmark, Bound("30 ms")]
    public void Start()
    {
        using var core = new SocialCore();
        using var queue = new SocialRemoteData();
        using var messages = new SocialMessages();
        using var pushes = new SocialNotificationsMessages();
        using var events = new SocialEvents();
    }

    /// <summary>
    /// Number 17 gets avatar_1 and was last active 17 minutes ago, so no two friends have the same
    /// time.
    /// </summary>
    private static JsonObject Player(string id, int number) => new()
    {
        ["multimeta_player_id"] = id, ["player_name"] = $"Player {number}", ["player_avatar"] = $"avatar_{number % 16}",
        ["last_active_at"] = GameTime.UtcNow.AddMinutes(-number).ToString("O"),
    };

    private void ShowTab()
    {
        // The opening itself is timed together with the frame that follows it.
        Frame(() => Tabs.OpenTab(TabType.Social, null, TransitionReason.TabButtonClicked));
        for (var i = 0; i < 60; i++) Frame();
        list = Node.FindComponents<FriendsScreenView>()[0].Get<ScrollView>()!;
    }

    private void Frame(Action? first = null)
    {
        var start = Stopwatch.GetTimestamp();
        first?.Invoke();
        menu.Frame();
        frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }
}
