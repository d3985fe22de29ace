namespace Orvane.Engine.Tests.Hosts;

public class RestingMemoryTests
{
    [Fact]
    public void The_more_there_is_in_memory_the_longer_the_player_has_to_rest_before_the_game_stands_still()
    {
        using var host = new HeadlessHost();
        var memory = new RestingMemory();
        var picture = GC.AllocateUninitializedArray<byte>(320 << 20);
        memory.Step(hasMoved: true);

        Assert.False(StandsStillAfter(5));
        Assert.True(StandsStillAfter(60));
        GC.KeepAlive(picture);

        bool StandsStillAfter(float seconds)
        {
            host.Seconds(seconds);
            var collections = GC.CollectionCount(GC.MaxGeneration);
            memory.Step(hasMoved: false);
            return GC.CollectionCount(GC.MaxGeneration) > collections;
        }
    }
}
