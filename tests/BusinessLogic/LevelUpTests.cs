using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Toolkit;
using Orvane.UI;
using static Orvane.BusinessLogic.Tests.EconomyWorld;
using GameplayType = Orvane.Configuration.GameplayType;

namespace Orvane.BusinessLogic.Tests;

public class LevelUpTests
{
    private const string Popup = nameof(PopupType.LevelUpPopup);

    private static Task<bool> RiseTo(int level)
    {
        var levelUp = Get<ILevelUp>();
        Get<IAddLevelTransaction>().UpgradeLevel(level);
        return levelUp.TryDisplay([Color.White]);
    }

    private static string TitleOf(string collection) => Terms.Translate("GalleriesTitles/" + collection);

    [Fact]
    public void The_popup_turns_to_the_new_level_and_names_what_it_opens()
    {
        using var world = new EconomyWorld(gameplay: GameplayType.BlockJigsaw).With("far_away quiet_patterns c");
        var shown = RiseTo(2);
        world.Host.Seconds(0.4);
        Assert.Equal(["1"], TextsOf("Badge"));
        Assert.Equal([TitleOf("far_away"), TitleOf("quiet_patterns")], TextsOf("Names"));
        world.Host.Seconds(1);
        Assert.Equal(["2"], TextsOf("Badge"));

        Press("Ok");
        Assert.True(world.Host.Run(shown));
        Assert.True(Collection("far_away").IsUnlocked);
        world.Host.Seconds(0.5);
        Assert.False(Shows(Popup));
        Assert.False(world.Host.Run(Get<ILevelUp>().TryDisplay([])));
    }

    [Theory]
    [InlineData("Old", true, new[] { "quiet_patterns", "far_away" })]
    [InlineData("Old", false, new[] { "quiet_patterns", "0/2" })]
    [InlineData("New", true, new[] { "far_away", "quiet_patterns" })]
    [InlineData("New", false, new[] { "far_away", "0/2" })]
    public void The_menu_names_what_all_levels_since_the_last_popup_have_opened(string ladder, bool tellsAll, string[] expected)
    {
        using var world = new EconomyWorld($$""" "LevelingStrategy": { "mode": "{{ladder}}NoMigration" } """).With("far_away quiet_patterns d");
        var levelUp = Get<ILevelUp>();
        foreach (var level in (int[])[2, 3]) Get<IAddLevelTransaction>().UpgradeLevel(level);
        // As the menu does, long before it tells of them.
        EconomyWorld.Refresh();
        _ = levelUp.TryDisplay([], tellsAll);
        world.Host.Seconds(0.5);
        Assert.Equal(expected.Select(text => text.Contains('/') ? text : TitleOf(text)), TextsOf("Names"));
        levelUp.CancelDialog();
    }

    [Fact]
    public void A_level_that_opens_more_than_two_says_how_many()
    {
        using var world = new EconomyWorld(gameplay: GameplayType.BlockJigsaw).With("far_away quiet_patterns *c d");
        _ = RiseTo(2);
        world.Host.Seconds(0.5);
        Assert.Equal([TitleOf("far_away"), TitleOf("quiet_patterns")], TextsOf("Names"));
        Assert.True(Shows("Further"));
        Assert.Equal(["+1"], TextsOf("Further"));
        Get<ILevelUp>().CancelDialog();
    }

    [Fact]
    public void What_the_player_owns_already_is_not_announced()
    {
        using var world = new EconomyWorld().With("far_away quiet_patterns");
        Get<IDataModify>().Give(Collection("quiet_patterns"));
        EconomyWorld.Refresh();
        _ = RiseTo(2);
        world.Host.Seconds(0.5);
        Assert.Equal([TitleOf("far_away"), "0/2"], TextsOf("Names"));
        Get<ILevelUp>().CancelDialog();
    }

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Enter)]
    public void A_key_that_was_meant_for_the_menu_does_not_close_it_unseen(Key key)
    {
        using var world = new EconomyWorld().With("a");
        var shown = RiseTo(2);
        world.Host.Seconds(0.4);
        Input.ReportKey(key);
        world.Host.Seconds(1);
        Assert.False(shown.IsCompleted);

        Input.ReportKey(key);
        Assert.True(world.Host.Run(shown));
    }

    [Fact]
    public void The_covers_are_fetched_before_the_popup_opens()
    {
        using var world = new EconomyWorld(gameplay: GameplayType.BlockJigsaw).With("far_away quiet_patterns c");
        Get<ILevelUp>();
        Get<IAddLevelTransaction>().UpgradeLevel(2);
        world.Host.Seconds(0.5);
        Assert.False(Shows(Popup));
        foreach (var opened in (string[])["far_away", "quiet_patterns"])
            Assert.Contains(world.Host.Network.Requests, request => request.FullAddress.Contains(opened));
    }

    [Theory]
    [InlineData(3)] // its own, which will open it
    [InlineData(9)]
    public void A_level_that_opens_nothing_counts_down_to_what_comes_soon(int level)
    {
        using var world = new EconomyWorld().With("a >soon");
        // Collections come out everywhere at the same moment.
        world.Host.UtcNow = new DateTime(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc);
        _ = RiseTo(level);
        world.Host.Seconds(1.5);
        Assert.Equal(["11:59:58"], TextsOf("Countdown"));
        Assert.True(Shows("allUnlocked"));
        Get<ILevelUp>().CancelDialog();
    }

    [Fact]
    public void A_level_with_nothing_to_tell_has_no_popup()
    {
        using var world = new EconomyWorld().With("a");
        Assert.False(world.Host.Run(RiseTo(9)));
    }

    [Fact]
    public void A_popup_that_waited_until_a_level_opened_nothing_names_what_was_opened_last()
    {
        using var world = new EconomyWorld().With("a far_away");
        Get<ILevelUp>();
        Get<IAddLevelTransaction>().UpgradeLevel(3);
        _ = RiseTo(4);
        world.Host.Seconds(0.5);
        Assert.Equal([TitleOf("far_away"), "0/2"], TextsOf("Names"));
        Get<ILevelUp>().CancelDialog();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_popup_that_ends_without_OK_cancels_who_waits_and_the_next_level_is_shown(bool byCancel)
    {
        using var world = new EconomyWorld().With("a b");
        var shown = RiseTo(2);
        world.Host.Seconds(0.5);
        if (byCancel) Get<ILevelUp>().CancelDialog();
        else Node.FindByName(Popup)!.Get<UIPopup>()!.ClosePopup();
        world.Host.Seconds(0.5);
        Assert.True(shown.IsCanceled);
        Assert.False(Shows(Popup));

        shown = RiseTo(3);
        world.Host.Seconds(0.5);
        Press("Ok");
        Assert.True(world.Host.Run(shown));
    }

    [Fact]
    public void The_header_keeps_the_old_level_until_what_raised_it_has_flown_in()
    {
        using var world = new EconomyWorld().With("a b");
        var header = TestGame.Spawn("<Use template=\"Prefabs/Header/Level\" />").Get<UIPlayerLevelVisualController>()!;
        var before = Shown();

        header.StartAnimation(duration: 1);
        Get<IAddLevelTransaction>().UpgradeLevel(2);
        header.UpdateAnimationProgress(0.1f);
        Assert.Equal(before, Shown());
        world.Host.Seconds(1.1);
        Assert.Equal("2", Shown().Level);

        (string Level, string Needed) Shown() => (TextsOf("Number")[0], TextsOf("Points")[0].Split('/')[1]);
    }
}
