/*
 * Stores the local day on which interstitials were blocked and compares it with today's, so the
 * block ends by itself at local midnight.
 */
using System.Globalization;

namespace Orvane.Services;

public interface IDailyInterstitialsBlockerInfo
{
    bool AreInterstitialsBlocked { get; }
}

public interface IBlockDailyInterstitials
{
    void BlockInterstitialsForToday();
}

/// <summary>Remembers the local day on which the player has seen enough interstitials.</summary>
public sealed class DailyInterstitialsBlocker : OrvaneObject, IDailyInterstitialsBlockerInfo, IBlockDailyInterstitials
{
    [Inject] private readonly IClock clock = null!;
    private readonly PrefsValue<string> lockDate = new("DailyInterstitialsBlockerLockDate", "");

    /// <summary>
    /// Text that is no date blocks nothing. A block set at 23:50 is over ten minutes later.
    /// </summary>
    public bool AreInterstitialsBlocked => DateTime.TryParse(lockDate.Value, CultureInfo.InvariantCulture, out var day) && day.Date == clock.LocalTime.Date;

    /// <summary>
    /// Written with the invariant culture because the getter parses with it, whatever the device's
    /// language.
    /// </summary>
    public void BlockInterstitialsForToday() => lockDate.Value = clock.LocalTime.Date.ToString(CultureInfo.InvariantCulture);
}

[AutoRegister]
public sealed class DailyInterstitialBlockerService : OrvaneService<DailyInterstitialsBlocker>
{
    public override Type[] Interfaces { get; } = [typeof(IDailyInterstitialsBlockerInfo), typeof(IBlockDailyInterstitials)];

    protected override void OnStart() => Service = new DailyInterstitialsBlocker();
}
