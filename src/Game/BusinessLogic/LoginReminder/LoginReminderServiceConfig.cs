using Orvane.Configuration;

namespace Orvane.BusinessLogic;

/// <param name="DaysInCohort">Days without a sign-in on which the player is reminded.</param>
public readonly record struct LoginReminderServiceConfig(IReadOnlyList<int> DaysInCohort) : IConfig;

public sealed class FbLoginReminderDayInCohortConfigProvider(ISpecificConfiguratorProviders providers, IConfiguratorEventsListener listener)
    : ConfigGenerator(providers)
{
    private const string Key = "FBLoginReminderDaysInCohort";

    private GenericConfigurationResult<IReadOnlyList<int>> days;

    public override void CreateConfig()
    {
        try
        {
            days = new([.. RemoteValues.GetJson(Key).AsArray.Select(day => day.AsInt)], false);
            OVL.Debug($"Login reminder days in cohort: {string.Join(", ", days.Value)}");
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            days = new(DefaultsValues.FbLoginReminderDaysInCohort, true);
            listener.OnDefaultValuesUsed(Key);
        }
    }

    public override IConfig GetConfig() => new LoginReminderServiceConfig([.. days.Value]);

    public override bool CheckConfigResolveAsExpected() => !days.IsFallbackValue;
}
