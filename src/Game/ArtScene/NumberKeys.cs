using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>Chooses a colour by the number that the picture shows for it, as long as a click could reach the palette.</summary>
/// <param name="getCount">The colours are numbered from 1 to this.</param>
/// <param name="choose">Gets the number, also of a colour that is done.</param>
public sealed class NumberKeys(Node palette, Func<int> getCount, Action<int> choose)
{
    /// <summary>Two digits within this time are one number.</summary>
    private const double LongestPause = 0.8;

    private int typed;
    private double typedTime;

    /// <summary>Hears the keys of this frame.</summary>
    public void Step()
    {
        foreach (var key in Input.KeysWentDown)
            if (key is >= Key.Digit0 and <= Key.Digit9 && HitTest.Reaches(palette)) Take(key - Key.Digit0);
    }

    private void Take(int digit)
    {
        var (longer, count) = (typed * 10 + digit, getCount());
        typed = GameTime.UnscaledNow - typedTime < LongestPause && longer <= count ? longer : digit;
        typedTime = GameTime.UnscaledNow;
        if (typed > 0 && typed <= count) choose(typed);
    }
}
