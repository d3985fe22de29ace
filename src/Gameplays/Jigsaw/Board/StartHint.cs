namespace Orvane.Gameplays.Jigsaw;

/// <summary>Leads to a tap while there is a board and no tray. It lets every touch through.</summary>
public sealed class StartHint : Behaviour
{
    private const float FadeSeconds = 0.2f, Rim = 24;

    [Field] private Group group = null!;
    [Field] private Rectangle capsule = null!;
    [Field] private LocalisedLabel label = null!;

    public Func<bool> IsWanted { get; set; } = static () => false;

    /// <summary>Whether a piece lies already.</summary>
    public Func<bool> HasBegun { get; set; } = static () => false;

    protected override void OnUpdate()
    {
        if (group.Alpha == 0 && IsWanted()) label.Term = HasBegun() ? "Jigsaw/tapToGoOn" : "Jigsaw/tapToBegin";
        // Some languages need more words than there is room for beside the board.
        capsule.Node.LocalScale = new Vector3(Math.Min(1, (Rectangle.Local.Width - Rim) / capsule.Local.Width));
        group.Alpha = Math.Clamp(group.Alpha + (IsWanted() ? 1 : -1) * GameTime.Delta / FadeSeconds, 0, 1);
    }
}
