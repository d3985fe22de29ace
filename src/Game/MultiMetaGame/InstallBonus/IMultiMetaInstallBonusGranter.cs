namespace Orvane.MultiMetaGame;

/// <summary>Welcomes with a few lotuses, once, a player who comes from another of the games.</summary>
public interface IMultiMetaInstallBonusGranter : IDisposable
{
    [LogEvent("MultiMetaGame", "InstallBonus", "Granted", ["lotusAmount", "marowenLevel"])]
    OrvaneEventSource<int, int> OnInstallBonusGranted { get; set; }

    [LogEvent("MultiMetaGame", "InstallBonus", "MarkClaimed")]
    OrvaneEventSource OnBonusMarkedAsClaimed { get; set; }

    void TryGrantInstallBonus(bool isNewUser);
}
