using Orvane.Tools;

namespace Orvane.Social.Tests;

public class OfflineBackendTests
{
    [Fact]
    public void Whoever_was_looked_up_can_be_added_once_and_only_changes_make_a_new_version()
    {
        using var world = new ProfileWorld();
        Assert.False(Ask(world, fake => fake.AddFriend("abc_id", friendSource: null)));
        var found = Ask(world, fake => fake.GetFriendData("abc")).GetValueOrDefault()!;
        Assert.Equal(("abc_id", "abc"), (found.ID, found.Name));
        Assert.True(Ask(world, fake => fake.AddFriend("abc_id", friendSource: null)));
        Assert.False(Ask(world, fake => fake.AddFriend("abc_id", friendSource: null)));
        Assert.False(Ask(world, fake => fake.ChangePlayerName("Default_User_Name")));
        Assert.True(Ask(world, fake => fake.ChangePlayerName("Hazel")));

        var profile = Ask(world, fake => fake.GetProfileData()).GetValueOrDefault()!;
        Assert.Equal((3, "Hazel", found), (profile.VersionId, profile.Name, Assert.Single(profile.Friends)));
        Assert.True(Ask(world, fake => fake.RemoveFriend("abc_id")));
        Assert.False(Ask(world, fake => fake.RemoveFriend("abc_id")));
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(3, "345")]
    [InlineData(10, "12345")]
    public void The_newest_planted_messages_come_oldest_first(int wanted, string ids)
    {
        using var world = new ProfileWorld();
        using var planter = new SocialRemoteRequestFake();
        foreach (var id in "12345") planter.AddFakeMessage(new(SocialMessageType.GOOD_VIBES_RECEIVED, $"{id}", "ada", "me", "tea"));

        Assert.Equal(ids, string.Concat(Ask(world, fake => fake.GetMessages(wanted)).GetValueOrDefault()!.Select(message => message.Id)));
    }

    private static T Ask<T>(ProfileWorld world, Func<SocialRemoteRequestFake, Task<T>> request)
    {
        using var fake = new SocialRemoteRequestFake();
        var answer = request(fake);
        for (var frame = 0; frame < 400 && !answer.IsCompleted; frame++) world.Host.Frames(1);
        Assert.True(answer.IsCompleted);
        return answer.Result;
    }
}
