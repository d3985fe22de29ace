using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.MultiMetaGame;

internal static class Sparkles
{
    private const float Gap = 0.2f;
    private const float Pulse = 0.3f;
    private const float Rest = 2;

    /// <summary>One after the other grows to its full size and back, with a rest half way and at the end, for as long as they are to shine.</summary>
    public static Tween Twinkle(IReadOnlyList<Image> sparkles, Node owner, Func<bool> isShining)
    {
        var cycle = new Sequence();
        var time = 0f;
        for (var i = 0; i < sparkles.Count; i++)
        {
            time += Gap;
            cycle.Insert(time, sparkles[i].Node.TweenScale(1, Pulse).Ease(Easing.InOutSine).Loop(2, Repeat.Yoyo));
            if (i == sparkles.Count / 2) time += Rest;
        }

        cycle.InsertCallback(time + Rest, () =>
        {
            if (!isShining()) cycle.Kill();
        });
        return cycle.Loop(-1).For(owner);
    }
}
