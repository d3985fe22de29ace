namespace Orvane.Engine;

/// <summary>Gives back the memory that a start or a closed picture has left behind, in a moment when nothing moves on the screen.</summary>
internal sealed class RestingMemory
{
    private const double SecondsOfRest = 2;

    // What has come since the last time. Less would not be worth the tenth of a second in which the game stands still.
    private const long LeastAllocated = 32 << 20;

    // With a large picture that tenth becomes a second or two, and would come just when the player has looked at it and begins.
    private const double BytesPerSecondOfRest = 32 << 20;

    private double restsSince;
    private long allocated;

    /// <param name="hasMoved">Whether this frame looked different from the last one.</param>
    public void Step(bool hasMoved)
    {
        // While the application starts, frames without a pause count as far more time than passes.
        if (hasMoved || Input.IsPointerHeld || GameLoop.Current.IsHurried) restsSince = GameTime.UnscaledNow;
        var rest = GameTime.UnscaledNow - restsSince;
        if (rest < SecondsOfRest || GC.GetTotalAllocatedBytes() - allocated < LeastAllocated || rest < GC.GetTotalMemory(forceFullCollection: false) / BytesPerSecondOfRest) return;

        Assets.ReleaseUnused();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        NativeHeap.GiveBackFreeBlocks();
        allocated = GC.GetTotalAllocatedBytes();
    }
}
