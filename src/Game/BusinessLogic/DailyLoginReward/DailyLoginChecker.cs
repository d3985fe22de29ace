using System.Globalization;
using Orvane.Services;

namespace Orvane.BusinessLogic;

/// <summary>Compares the day of the last claim with today, by the local calendar of the validated clock.</summary>
public sealed class DailyLoginChecker : OrvaneObject
{
    [Inject] private readonly IValidDateTimeProvider validDateTime = null!;
    private readonly PrefsValue<string> lastClaimed = new("DailyLoginRewardPopupLastClaimedDate", "");

    /// <summary>As reports want it: the local time, with a Z all the same.</summary>
    public string LastClaimDate => LastClaim?.ToString("yyyy-MM-dd'T'HH:mm:ss.fffffff'Z'", CultureInfo.InvariantCulture) ?? "never";

    private DateTime? LastClaim => DateTime.TryParse(lastClaimed.Value, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : null;

    private DateTime Today => validDateTime.CurrentLocalDateTime.Date;

    /// <summary>Further ahead than a journey around the world, the claim was made while the clock was wrong, and counts no longer.</summary>
    public bool WasRewardClaimedTodayOrInFuture() => LastClaim?.Date is { } day && day >= Today && day <= Today.AddDays(1);

    /// <summary>Despite its name: whether a whole day has gone by without a claim.</summary>
    public bool WasRewardClaimedYesterday() => Today - LastClaim?.Date > TimeSpan.FromDays(1);

    public void SaveCurrentLocalDate() => lastClaimed.Value = validDateTime.CurrentLocalDateTime.ToString(CultureInfo.InvariantCulture);
}
