using System.Globalization;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Toolkit;
using static Orvane.BusinessLogic.Tests.EconomyWorld;

namespace Orvane.BusinessLogic.Tests;

public class RewardTests
{
    private const string Popup = nameof(PopupType.MarowenDoublingRewardFinishedArtPopup);
    private const int CoinsOnStart = 90;

    private static void FinishAndRecord(params string[] artIds)
    {
        using var finish = Use<IArtFinishUseCase>();
        foreach (var id in artIds)
        {
            Finish(id);
            finish.TrySetArtIdToGrantReward(Art(id));
        }
    }

    private static bool IsAmount(string text) => int.TryParse(text, out _);

    /// <summary>Shows what waits, as the menu does at its start, and claims it.</summary>
    private static bool ClaimWhatWaits(EconomyWorld world)
    {
        using var reward = Use<IArtFinishedRewardUseCase>();
        var flow = reward.TryShowRewardPopup(world.BackButton);
        if (flow.IsCompleted) return false;

        world.Host.Seconds(0.5);
        Press("ClaimAll");
        world.Host.Run(flow);
        return true;
    }

    [Theory]
    [InlineData(Doubling, "a1", false)]
    [InlineData(Doubling, "a1 a2", true)]
    [InlineData("", "a1 a2", false)]
    public void The_reward_comes_from_the_second_art_on_and_only_in_its_variant(string values, string arts, bool isRewarded)
    {
        using var world = new EconomyWorld(values).With("a");
        FinishAndRecord(arts.Split(' '));
        Assert.Equal(isRewarded, ClaimWhatWaits(world));
        Assert.Equal(CoinsOnStart + (isRewarded ? 21 : 0), Coins);
        Assert.False(ClaimWhatWaits(world));
    }

    [Fact]
    public void The_popup_shows_what_is_more_than_nothing_and_pays_once_for_two_clicks()
    {
        using var world = new EconomyWorld(Doubling).With("a");
        FinishAndRecord("a1", "a2");
        using var step = Use<IDoublingExperienceDisplayUseCase>();
        var flow = step.ArtFinishedAction(world.BackButton);
        world.Host.Seconds(0.5);
        Assert.Equal(["7"], TextsOf("Regular").Where(IsAmount));
        Assert.Equal(["50", "14"], TextsOf("Bonus").Where(IsAmount));
        Assert.False(world.BackButton.IsShown);

        Press("ClaimAll");
        Press("ClaimAll");
        world.Host.Run(flow);
        world.Host.Seconds(0.5);
        Assert.Equal((CoinsOnStart + 21, true, false), (Coins, world.BackButton.IsShown, Shows(Popup)));
    }

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Enter)]
    public void A_key_that_was_meant_for_the_menu_does_not_claim_it_unseen(Key key)
    {
        using var world = new EconomyWorld(Doubling).With("a");
        FinishAndRecord("a1", "a2");
        using var reward = Use<IArtFinishedRewardUseCase>();
        var flow = reward.TryShowRewardPopup(world.BackButton);
        world.Host.Seconds(0.4);
        Input.ReportKey(key);
        world.Host.Seconds(1);
        Assert.Equal((CoinsOnStart, true), (Coins, Shows(Popup)));

        Input.ReportKey(key);
        world.Host.Run(flow);
        Assert.Equal(CoinsOnStart + 21, Coins);
    }

    [Fact]
    public void A_reward_of_nothing_closes_all_the_same()
    {
        using var world = new EconomyWorld(Doubling.Replace("7", "0"));
        world.Catalogue.Publish("a", [("a1", ArtLockedType.Unlocked, 0), ("a2", ArtLockedType.Unlocked, 0)]);
        FinishAndRecord("a1", "a2");
        Assert.True(ClaimWhatWaits(world));
        Assert.True(world.BackButton.IsShown);
    }

    [Fact]
    public void A_popup_that_is_taken_away_ends_the_flow_and_keeps_the_reward()
    {
        using var world = new EconomyWorld(Doubling.Replace("\"max\": 7", "\"max\": 1000")).With("a");
        FinishAndRecord("a1", "a2");
        int promised;
        using (var reward = Use<IArtFinishedRewardUseCase>())
        {
            var flow = reward.TryShowRewardPopup(world.BackButton);
            world.Host.Seconds(0.5);
            promised = int.Parse(TextsOf("Regular").Single(IsAmount), CultureInfo.InvariantCulture);
            Node.FindByName(Popup)!.Get<UIPopup>()!.ClosePopup();
            world.Host.Seconds(0.5);
            Assert.True(flow.IsCanceled);
        }

        Assert.True(world.BackButton.IsShown);
        Assert.True(ClaimWhatWaits(world));
        Assert.Equal(CoinsOnStart + 3 * promised, Coins);
    }

    [Fact]
    public void Arts_that_are_finished_before_the_claim_are_paid_with_it()
    {
        using var world = new EconomyWorld(Doubling).With("a b");
        Get<IAddLevelTransaction>().UpgradeLevel(5);
        FinishAndRecord("a1", "a2", "b1");
        using (var reward = Use<IArtFinishedRewardUseCase>())
        {
            _ = reward.TryShowRewardPopup(world.BackButton);
            world.Host.Seconds(0.5);
            Assert.Equal("14", TextsOf("Regular").Single(IsAmount));
        }

        FinishAndRecord("b2", "a2", "b2");
        Assert.True(ClaimWhatWaits(world));
        Assert.Equal((CoinsOnStart + 3 * 21, 3 * 50), (Coins, Player.PlayerExp));
        Assert.False(ClaimWhatWaits(world));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void In_whichever_frame_the_program_ends_each_part_is_paid_exactly_once(bool isKilled)
    {
        var folder = Directory.CreateTempSubdirectory("orvane-reward-").FullName;
        var (file, left) = (Path.Combine(folder, "running", "preferences.db"), Path.Combine(folder, "left"));
        // Before the claim, and around each of the three payments.
        foreach (var frames in new[] { -1, 0, 1, 2, 35, 36, 37, 38, 71, 72, 73, 74, 100 })
        {
            Files.DeleteFolder(folder);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            using (var world = new EconomyWorld(Doubling, file).With("a b"))
            {
                Get<IAddLevelTransaction>().UpgradeLevel(5);
                FinishAndRecord("a1", "a2", "b1");
                world.Host.Seconds(2);
                // The record is packed beside the frames, which take no time here.
                world.Host.Until(static () => Jobs.UnderWay == 0, "The record's saving");
                world.Host.Frames(2);
                var reward = Use<IArtFinishedRewardUseCase>();
                _ = reward.TryShowRewardPopup(world.BackButton);
                world.Host.Seconds(0.5);
                if (frames >= 0) Press("ClaimAll");
                world.Host.Frames(Math.Max(0, frames));
                if (!isKilled)
                {
                    reward.Dispose();
                    Assert.Equal(CoinsOnStart + (frames >= 0 ? 42 : 0), Coins);
                    world.Host.Frame();
                }

                // What the disk holds by now is all that the next start finds.
                foreach (var part in Directory.GetFiles(Path.GetDirectoryName(file)!))
                    Files.Write(Path.Combine(left, Path.GetFileName(part)), File.ReadAllBytes(part));
                reward.Dispose();
            }

            using var next = new EconomyWorld(Doubling, Path.Combine(left, "preferences.db")).With("a b");
            ClaimWhatWaits(next);
            Assert.Equal((frames, CoinsOnStart + 42, 100), (frames, Coins, Player.PlayerExp));
        }

        Files.DeleteFolder(folder);
    }
}
