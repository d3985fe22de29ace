namespace Orvane.Gameplays.Jigsaw;

/// <summary>Leads to the first tap while there is a board and no tray. It lets every touch through.</summary>
public sealed class StartHint : Behaviour
{
    private const float FadeSeconds = 0.2f;

    [Field] private Group group = null!;

    public Func<bool> IsWanted { get; set; } = static () => false;

    protected override void OnUpdate() => group.Alpha = Math.Clamp(group.Alpha + (IsWanted() ? 1 : -1) * GameTime.Delta / FadeSeconds, 0, 1);
}
