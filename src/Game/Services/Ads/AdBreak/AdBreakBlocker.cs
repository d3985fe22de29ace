namespace Orvane.Services;

public interface IAdBreakBlocker
{
    bool IsAdBreakBlocked();
}

/// <summary>Spares the next ad break its interstitial.</summary>
public sealed class AdBreakBlocker : OrvaneObject, IAdBreakBlocker
{
    [Inject] private readonly IOnAdBreakInfo _onAdBreakInfo = null!;
    private bool _isAdBreakBlocked;

    public AdBreakBlocker() => _onAdBreakInfo.OnAfterAdBreak += CreateHandler(UnlockAdBreaks);

    public bool IsAdBreakBlocked() => _isAdBreakBlocked;

    public void BlockAdBreaks() => _isAdBreakBlocked = true;

    public void UnlockAdBreaks() => _isAdBreakBlocked = false;
}

[AutoRegister]
public sealed class AdBreakBlockerService : OrvaneService<IAdBreakBlocker>
{
    public override Type[] Interfaces { get; } = [typeof(IAdBreakBlocker)];

    protected override void OnStart() => Service = new AdBreakBlocker();
}
