namespace Orvane.Engine;

/// <summary>The tweens that run by themselves, moved on once a frame.</summary>
public static class Tweens
{
    private static readonly List<Tween> Running = [];

    public static void Reserve(int count) => Running.EnsureCapacity(count);

    internal static void Add(Tween tween) => Running.Add(tween);

    internal static void Step()
    {
        var (scaled, unscaled) = (GameTime.Delta, GameTime.UnscaledDelta);
        // Tweens that begin meanwhile stand behind the counted ones and take their first step in the next frame.
        var count = Running.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = Running[i];
            if (tween.IsOwned || tween.IsKilled) continue;

            if (tween.IsOrphan)
            {
                tween.Kill();
                continue;
            }

            try
            {
                tween.Advance(tween.IsUnscaled ? unscaled : scaled);
            }
            catch (Exception exception)
            {
                Log.Failure(exception, tween.Owner);
                tween.Kill();
            }
        }

        Running.RemoveAll(static tween => tween.IsKilled || tween.IsOwned);
    }

    internal static void KillAll(object target)
    {
        for (var i = 0; i < Running.Count; i++)
            if (ReferenceEquals(Running[i].Target, target)) Running[i].Kill();
    }

    internal static void Forget() => Running.Clear();
}
