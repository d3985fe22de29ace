/*
 * Decides in the constructor whether the player belongs to tier 2. Three sources are tried in
 * order: a tier forced by the config, the country code for a new player with no stored tier, and
 * otherwise the stored tier. The first two also save the result, so a later run without a forced
 * tier can find it. CountryTierService builds the manager at start from CountryTierConfig.
 */
using Orvane.Content;

namespace Orvane.Services;

/// <summary>Which of the two groups of countries the player belongs to. It is chosen once for each player.</summary>
public interface ICountryTier
{
    bool IsUserFromT2Country { get; }

    /// <summary>For a new player only: whether the tier is 1, the code of the country and the version of the economy.</summary>
    [LogEvent("UserData", "CountryTier", ["isRichCountry", "countryCode", "countryTierVersion"])]
    OrvaneEventSource<bool, string, int> OnCountryTierSetFromCountryCode { get; set; }
}

/// <inheritdoc cref="ICountryTier"/>
public class CountryTierManager : OrvaneObject, ICountryTier
{
    private const int COUNTRY_TIERS_ECONOMY_VERSION = 1;
    private const float AnnouncementDelay = 1;

    public CountryTierManager(CountryTierConfig config)
    {
        var isNewUser = GetDependency<IIsNewUserProvider>().IsNewUser;
        var countryCode = GetDependency<ICountryCodeProvider>().CountryCode;
        var dataModify = GetDependency<IDataModify>();
        var storedTier = GetDependency<IDataAccess>().UserCountryTier.Tier;
        // A forced tier overwrites the stored one, even for an existing player, but raises no
        // event and leaves the economy version alone.
        if (config.ShouldUseCountryTier)
        {
            dataModify.SetCountryTier(config.CountryTier);
            IsUserFromT2Country = config.CountryTier == 2;
            OVL.Debug("Country Tier set from config. IsUserFromT2Country: " + IsUserFromT2Country);
        }
        else if (storedTier == 0 && isNewUser)
        {
            SetCountryTierFromCountryCode(countryCode, config.CodesForCountryTier1, dataModify);
        }
        else
        {
            // A stored 0 means that no tier was saved. A player who is not new then counts as not
            // from tier 2, and nothing is written.
            IsUserFromT2Country = storedTier == 2;
            OVL.Debug("Setting last used CountryTier. IsUserFromT2Country: " + IsUserFromT2Country);
        }

        OVL.Debug("IsT2CountryUser Final: " + IsUserFromT2Country);
    }

    public OrvaneEventSource<bool, string, int> OnCountryTierSetFromCountryCode { get; set; } = new();

    public bool IsUserFromT2Country { get; private set; }

    private void SetCountryTierFromCountryCode(string countryCode, IReadOnlyList<string> tier1Codes, IDataModify dataModify)
    {
        OVL.Debug("SetCountryTierFromCountryCode: " + countryCode);
        // A code missing from the list means tier 2, and so does "##" unless it is listed. With
        // "US" and "DE" in the list, "BR" gives true and 2 is saved.
        IsUserFromT2Country = !tier1Codes.Contains(countryCode);
        // The constructor is still running, so nobody can have subscribed yet; the delay gives
        // listeners time to do so.
        Async.RunAfterTime(
            () => OnCountryTierSetFromCountryCode.Invoke(!IsUserFromT2Country, countryCode, COUNTRY_TIERS_ECONOMY_VERSION), AnnouncementDelay);
        dataModify.SetCountryTier(IsUserFromT2Country ? 2 : 1);
        dataModify.SetEconomy(COUNTRY_TIERS_ECONOMY_VERSION);
    }
}

[AutoRegister]
public class CountryTierService : OrvaneService<CountryTierManager>
{
    public override Type[] Interfaces { get; } = [typeof(ICountryTier)];

    public override bool ShouldAutoStart { get; set; } = true;

    protected override void OnStart() => Service = new CountryTierManager(GetConfig<CountryTierConfig>());
}
