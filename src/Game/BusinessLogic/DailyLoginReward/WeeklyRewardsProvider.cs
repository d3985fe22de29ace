using Orvane.Engine.Json;

namespace Orvane.BusinessLogic;

/// <summary>The week of rewards in use. Once begun it stays the same for its seven days, whatever the makers change meanwhile.</summary>
public interface IWeeklyRewardsProvider : IDisposable
{
    /// <summary>With the week that was stored.</summary>
    OrvaneEventSource<string> OnWeeklyRewardsRefreshed { get; set; }

    OrvaneEventSource OnRewardsValuesMissing { get; set; }
    OrvaneEventSource<string> OnOldDataSaved { get; set; }

    void Refresh();
    IWeeklyRewards GetRewards();
    int GetMultiplierForAdValue();
}

/// <inheritdoc cref="IWeeklyRewardsProvider"/>
public sealed class WeeklyRewardsProvider : OrvaneObject, IWeeklyRewardsProvider
{
    private readonly PrefsValue<string> storedWeek = new("DailyLoginRewardPopupCurrentWeeklyRewards", "");
    [AutoDispose] private readonly DailyLoginOldUserDataSaver oldUserDataSaver;
    private readonly DailyLoginRewardConfig config;
    private readonly int claimedDays;
    private bool isRefreshed;

    public WeeklyRewardsProvider(DailyLoginRewardConfig config, IIsNewUserProvider newUserProvider, int claimedDays)
    {
        (this.config, this.claimedDays) = (config, claimedDays);
        oldUserDataSaver = new DailyLoginOldUserDataSaver(config, newUserProvider, claimedDays);
        oldUserDataSaver.OnOldDataSaved += CreateHandler(() => OnOldDataSaved.Invoke(storedWeek.Value));
    }

    public OrvaneEventSource<string> OnWeeklyRewardsRefreshed { get; set; } = new();
    public OrvaneEventSource OnRewardsValuesMissing { get; set; } = new();
    public OrvaneEventSource<string> OnOldDataSaved { get; set; } = new();

    public void Refresh()
    {
        isRefreshed = true;
        oldUserDataSaver.SaveOldDataIfNeeded(storedWeek);
        if (claimedDays == 0) StoreWeek();
    }

    public IWeeklyRewards GetRewards()
    {
        if (!isRefreshed) throw new InvalidOperationException("Weekly rewards are not refreshed yet");

        if (!storedWeek.HasData || ReadWeek() is null)
        {
            StoreWeek();
            OnRewardsValuesMissing.Invoke();
        }

        return ReadWeek()!;
    }

    public int GetMultiplierForAdValue() => config.MultiplierValue;

    /// <summary>None if the text is no week: a damaged one would end the gifts for good.</summary>
    private WeeklyRewards? ReadWeek()
    {
        try
        {
            return new(JsonNode.Parse(storedWeek.Value).AsArray);
        }
        catch (Exception)
        {
            return null;
        }
    }

    private void StoreWeek()
    {
        var week = config.AreFreshRewardsAvailable ? config.FreshUserWeeklyRewards : config.DefaultWeeklyRewards;
        storedWeek.Value = week!.ToJson().ToString();
        OnWeeklyRewardsRefreshed.Invoke(storedWeek.Value);
    }
}

/// <summary>Lets a player who was in the middle of a week before weeks were stored end it with the rewards that it began with.</summary>
public sealed class DailyLoginOldUserDataSaver(DailyLoginRewardConfig config, IIsNewUserProvider newUserProvider, int claimedDays) : OrvaneObject
{
    private readonly PrefsValue<bool> wasTried = new("DailyLoginRewardPopupDataSaved", false);

    public OrvaneEventSource OnOldDataSaved { get; set; } = new();

    public void SaveOldDataIfNeeded(PrefsValue<string> storedWeek)
    {
        if (wasTried.Value) return;

        wasTried.Value = true;
        if (newUserProvider.IsNewUser || !string.IsNullOrEmpty(storedWeek.Value) || claimedDays == 0) return;

        storedWeek.Value = config.DefaultWeeklyRewardsOldUser!.ToJson().ToString();
        OnOldDataSaved.Invoke();
    }
}
