using Orvane.Engine;
using static Orvane.Social.Tests.ProfileWorld;

namespace Orvane.Social.Tests;

public class ProfileTests
{
    [Theory]
    [InlineData("me", 3, "Other, b", "profile friends number", "")]
    [InlineData("me", 2, "Hazel, a", "number", """change_player_name {"new_name":"Hazel"}|add_friend {"multimeta_friend_id":"a"}|remove_friend {"multimeta_friend_id":"b"}""")]
    [InlineData("you", 1, "Other, b", "me>you deleted profile friends number", "")]
    public void The_version_decides_who_is_right(string id, int version, string held, string events, string commands)
    {
        using var world = new ProfileWorld();
        world.Begin(ProfileJson(version: 2, friends: "a"));
        world.Host.Network.Answer("POST", "", 204);
        using var listener = new Listener(world.Profile);

        world.Refresh(ProfileJson(id, version, "Other", messages: 4, friends: "b"));

        Assert.Equal(held, $"{world.Profile.GetName()}, {world.Profile.GetFriends().Single().Id}");
        Assert.Equal(events, string.Join(' ', listener.Heard));
        Assert.Equal(commands, string.Join('|', world.Calls.Skip(1)));
        Assert.Equal(held[..5], Orl.Get<ISocialPersistence>()!.LoadProfile().GetValueOrDefault()!.Name);
    }

    [Theory]
    [InlineData(1, "Hazel", """change_player_name {"new_name":"Hazel"}|""")]
    [InlineData(4, "Other", "")]
    public void A_backend_that_has_lost_its_database_is_told_all_again_and_keeps_what_another_game_has_told(int version, string name, string told)
    {
        using var world = new ProfileWorld();
        world.Begin(ProfileJson(version: 9, friends: "ab"));
        world.Host.Network.Answer("POST", "", 204);

        world.Refresh(ProfileJson(version: version, name: "Other", friends: "c"));
        Assert.Equal($"{name}: cab", Held(world.Profile));
        Assert.Equal($$"""{{told}}add_friend {"multimeta_friend_id":"a"}|add_friend {"multimeta_friend_id":"b"}""", string.Join('|', world.Calls.Skip(1)));

        // One friend has not been back yet, and stays. Who is known there can be removed in another game.
        using var restarted = new SocialCore();
        world.Refresh(ProfileJson(version: version + 3, name: name, friends: "cb"));
        Assert.Equal($"{name}: cba", Held(restarted));
        world.Refresh(ProfileJson(version: version + 4, name: name, friends: "ba"));
        world.Refresh(ProfileJson(version: version + 5, name: name, friends: "b"));
        Assert.Equal($"{name}: b", Held(restarted));

        static string Held(IPlayerProfile profile) => $"{profile.GetName()}: {string.Concat(profile.GetFriends().Select(friend => friend.Id))}";
    }

    [Fact]
    public void Nothing_is_sent_before_the_journey_knows_the_player()
    {
        using var world = new ProfileWorld { Outside = { StatusWasEverFetched = false } };
        world.Refresh(ProfileJson());
        world.Host.Seconds(5);
        Assert.Empty(world.Calls);
        Assert.Equal("Profile is not ready yet", Assert.Throws<InvalidOperationException>(world.Profile.GetName).Message);

        world.Outside.OnStatusEverFetched.Invoke();
        world.Host.Seconds(2.5);
        Assert.Equal("Hazel", world.Profile.GetName());
    }

    [Fact]
    public void Of_several_names_only_the_last_is_sent_and_the_profile_is_read_when_all_changes_are_through()
    {
        using var world = new ProfileWorld();
        world.Begin();
        world.Host.Network.Answer("get_profile_data", ProfileJson(version: 3, name: "Third"));
        var changes = Orl.Get<IUpdatePlayerProfile>()!;

        changes.ChangeAvatar("avatar_4");
        Orl.Get<IAddFriend>()!.AddFriend(new FriendData("a", "Al", "avatar_1"), null);
        foreach (var name in (string[])["First", "Second", "Third"]) changes.ChangeName(name);
        world.Settle();

        Assert.Equal(
            ["""change_player_avatar {"new_avatar":"avatar_4"}""", """add_friend {"multimeta_friend_id":"a"}""", """change_player_name {"new_name":"Third"}""", "get_profile_data"],
            world.Calls);
    }

    [Fact]
    public void On_a_full_disk_every_change_still_reaches_the_backend_and_is_kept_if_there_is_room_at_the_end()
    {
        using var world = new ProfileWorld();
        world.Begin(ProfileJson(friends: "a"));
        world.Host.Network.Answer("get_profile_data", ProfileJson(version: 2, name: "Other"));
        var folder = Path.Combine(PersistentData.Folder, "SocialTab");
        Files.DeleteFolder(folder);
        File.WriteAllText(folder, "a file where the folder should be");

        var friend = world.Profile.GetFriends().Single();
        Orl.Get<IFriendshipPower>()!.UpdateLastInteractionWithFriend(friend);
        Orl.Get<IUpdatePlayerProfile>()!.ChangeName("Other");
        Orl.Get<IRemoveFriend>()!.RemoveFriend(friend);
        world.Settle();

        Assert.Equal(["""change_player_name {"new_name":"Other"}""", """remove_friend {"multimeta_friend_id":"a"}""", "get_profile_data"], world.Calls);
        Assert.NotNull(SystemEvents.SaveRest());

        File.Delete(folder);
        Assert.Null(SystemEvents.SaveRest());
        Assert.Equal("Other", Orl.Get<ISocialPersistence>()!.LoadProfile().GetValueOrDefault()!.Name);
    }

    [Fact]
    public void Commands_that_follow_a_wipe_inside_the_queues_event_go_out_one_at_a_time()
    {
        using var world = new ProfileWorld();
        world.Begin();
        world.Host.Network.Hang("add_friend");
        using var listener = new Listener(world.Profile);
        world.Profile.OnProfileUpdated += listener.CreateHandler(() =>
        {
            foreach (var id in "ab") Orl.Get<IAddFriend>()!.AddFriend(new FriendData($"{id}", "Name", "avatar_1"), FriendAddSource.AddedBack);
        });

        world.Refresh(ProfileJson("you"));
        Orl.Get<ISocialRefreshRequest>()!.RequestRefresh(force: true);
        world.Settle();

        Assert.Equal(["get_profile_data", """add_friend {"multimeta_friend_id":"a","friend_source":"added_back"}"""], world.Calls);
    }

    [Fact]
    public void Another_account_gets_its_own_profile_without_being_asked_for()
    {
        using var world = new ProfileWorld();
        world.Begin(ProfileJson(version: 9));
        world.Answer("get_profile_data", ProfileJson("you", name: "Other"));

        world.Outside.OnPlayerAccountChanged.Invoke();
        Assert.False(world.Profile.IsReady());
        world.Settle();

        Assert.Equal("Other", world.Profile.GetName());
    }

    [Fact]
    public void The_friend_code_is_kept_but_not_for_another_account()
    {
        using var world = new ProfileWorld();
        world.Begin();
        string? CodeIfNewIs(string code)
        {
            world.Answer("coupon/create", $$"""{"coupon_code":"{{code}}","coupon_link":"https://invite/social/{{code}}"}""");
            return world.Host.Run(Orl.Get<IPlayerShareCodeProvider>()!.GetShareCode()).GetValueOrDefault();
        }

        Assert.Equal(("MINE", "MINE"), (CodeIfNewIs("MINE"), CodeIfNewIs("SECOND")));
        world.Refresh(ProfileJson("you"));
        Assert.Equal("YOURS", CodeIfNewIs("YOURS"));
    }

    [Fact]
    public void Requests_within_a_minute_become_one_refresh_at_its_end()
    {
        using var world = new ProfileWorld();
        world.Begin();
        for (var i = 0; i < 5; i++)
        {
            world.Host.Seconds(10);
            Orl.Get<ISocialRefreshRequest>()!.RequestRefresh(force: false);
        }

        Assert.Empty(world.Calls);
        world.Host.Seconds(16);
        Assert.Single(world.Calls);
        world.Host.Seconds(90);
        Assert.Single(world.Calls);
    }

    [Fact]
    public void The_file_keeps_all_but_when_a_friend_was_active()
    {
        const string text = """{"ID":"me","Name":"Hazel","AvatarId":"avatar_2","VersionId":4,"LastMessageNumber":7,"Friends":[{"ID":"a","Name":"Al","AvatarId":"avatar_3","RelationshipStrength":"5"}],"SuggestedFriend":{"ID":"s","Name":"Su","AvatarId":"avatar_1"}}""";
        var profile = new PlayerProfileData("me", "Hazel", "avatar_2", [new("a", "Al", "avatar_3", 5, DateTime.UnixEpoch)], 4, 7, new(new("s", "Su", "avatar_1")));

        Assert.Equal(text, SocialPersistenceDataParser.SerializeProfile(profile));
        Assert.Equal(text, SocialPersistenceDataParser.SerializeProfile(SocialPersistenceDataParser.ParseProfile(text).GetValueOrDefault()!));
        Assert.False(SocialPersistenceDataParser.ParseProfile(text[..40]).HasValue);
    }

    [Theory]
    [InlineData("  Old   Tom ", "Old Tom")]
    [InlineData("sixteen_letters-", "sixteen_letters-")]
    [InlineData("seventeen_letters", null)]
    [InlineData("  ab ", null)]
    [InlineData("Zoë", null)]
    [InlineData("<b>Tom", null)]
    public void A_name_is_tidied_and_then_judged(string typed, string? taken)
    {
        using var world = new ProfileWorld();
        world.Begin();
        using var names = Create<IChangeProfileNameUseCase>();

        Assert.Equal((taken is not null, taken ?? "Hazel"), (names.ChangeName(typed), world.Profile.GetName()));
    }

    [Fact]
    public void Friends_stand_by_strength_and_then_by_the_last_exchange_also_after_a_restart()
    {
        using var world = new ProfileWorld();
        var friends = ((int[])[2, 5, 5, 5]).Select((strength, i) => new Friend(new FriendData($"{i}", "", "", strength))).ToList();
        foreach (var i in (int[])[2, 3, 0])
        {
            Orl.Get<IFriendshipPower>()!.UpdateLastInteractionWithFriend(friends[i]);
            world.Host.Seconds(1);
        }

        using var restarted = new FriendshipPower();
        Assert.Equal(["3", "2", "1", "0"], restarted.SortByPowerOfFriendship(friends).Select(friend => friend.Id));
    }

    [Theory]
    [InlineData(60, true)]
    [InlineData(61, false)]
    [InlineData(null, false)]
    public void A_friend_counts_as_active_for_an_hour(int? minutesAgo, bool isActive)
    {
        using var world = new ProfileWorld();
        using var status = Create<IFriendsActivityStatus>();

        Assert.Equal(isActive, status.IsActive(new Friend(new FriendData("a", "", "", 1, GameTime.UtcNow - minutesAgo * TimeSpan.FromMinutes(1)))));
    }

    [Fact]
    public void An_unknown_avatar_shows_the_default_one_and_is_fatal_only_once()
    {
        using var world = new ProfileWorld();
        using var first = Orl.Get<ISocialAvatarsProvider>()!.GetAvatar("avatar_16");
        using var second = Orl.Get<ISocialAvatarsProvider>()!.GetAvatar("");

        Assert.Equal(("avatar_0", "avatar_0"), (first.Resource!.Name, second.Resource!.Name));
        Assert.Single(TestGame.Logged(LogSeverity.Fatal), line => line.StartsWith("Social avatar", StringComparison.Ordinal));
    }

    [Fact]
    public void Pulls_force_a_refresh_ever_more_seldom_until_the_player_rests()
    {
        using var world = new ProfileWorld();
        using var cooldown = new PullToRefreshCooldown();
        var start = world.Host.UtcNow;

        // The last time, the clock has been put right.
        var forcing = ((int[])[0, 5, 11, 20, 32, 60, 181, 192, -3600]).Where(second =>
        {
            world.Host.UtcNow = start.AddSeconds(second);
            return cooldown.RequestRefresh();
        });

        Assert.Equal([0, 11, 32, 181, 192, -3600], forcing.ToList());
    }

    private sealed class Listener : OrvaneObject
    {
        public Listener(IPlayerProfile profile)
        {
            profile.OnProfileUpdated += CreateHandler(() => Heard.Add("profile"));
            profile.OnFriendsListChanged += CreateHandler(() => Heard.Add("friends"));
            profile.OnLastReadMessageNumberChanged += CreateHandler(() => Heard.Add("number"));
            profile.OnProfileDeleted += CreateHandler(() => Heard.Add("deleted"));
            profile.OnProfileIdChanged += CreateHandler<string, string>((old, fresh) => Heard.Add($"{old}>{fresh}"));
        }

        public List<string> Heard { get; } = [];
    }
}
