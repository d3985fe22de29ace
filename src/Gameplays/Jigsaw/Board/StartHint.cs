namespace Orvane.Gameplays.Jigsaw;

/// <summary>Says what a new player would do next. It lets every touch through.</summary>
public sealed class StartHint : Behaviour
{
    private const float FadeSeconds = 0.2f, Rim = 24;

    [Field] private Group group = null!;
    [Field] private Rectangle capsule = null!;
    [Field] private LocalisedLabel label = null!;

    // Below 0 it is out of sight and waits, or it would flash up while the first piece still glides into its place.
    private float presence;

    /// <summary>None while there is nothing to say.</summary>
    public Func<string?> Term { get; set; } = static () => null;

    protected override void OnUpdate()
    {
        var term = Term();
        if (group.Alpha == 0 && term is not null) label.Term = term;
        // Some languages need more words than there is room for beside the board.
        capsule.Node.LocalScale = new Vector3(Math.Min(1, (Rectangle.Local.Width - Rim) / capsule.Local.Width));
        presence = Math.Clamp(presence + (term is null ? -1 : 1) * GameTime.Delta / FadeSeconds, -1, 1);
        group.Alpha = Math.Max(0, presence);
    }
}
