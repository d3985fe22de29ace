using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>Chooses a colour by the number that the picture shows for it, as long as a click could reach the palette.</summary>
/// <param name="canChoose">Whether a colour has this number, from 1 on, and is not done.</param>
public sealed class NumberKeys(Node palette, Func<int, bool> canChoose, Action<int> choose)
{
    /// <summary>Two digits within this time are one number, if that can be chosen.</summary>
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
        var longer = typed * 10 + digit;
        typed = GameTime.UnscaledNow - typedTime < LongestPause && canChoose(longer) ? longer : digit;
        typedTime = GameTime.UnscaledNow;
        if (canChoose(typed)) choose(typed);
    }
}
