namespace Orvane.Engine.Interface;

/// <summary>
/// On a wide screen a bar in the middle, only as wide as what it holds, so that the board is seen on both sides. An
/// <see cref="OnWideScreen"/> beside it anchors it there.
/// </summary>
public sealed class HugsContent : Behaviour
{
    [Field] private Rectangle content = null!;

    /// <summary>What stays free on either side of a full bar.</summary>
    [Field] private float margin = 48;

    protected override void OnLayout()
    {
        if (!Screen.IsWide || Node.Rectangle is not { ParentRectangle: { } around } bar) return;

        var width = Math.Min(content.Width, around.Width - 2 * margin);
        if (MathF.Abs(bar.Width - width) > 0.5f) bar.SetWidth(width);
    }
}
