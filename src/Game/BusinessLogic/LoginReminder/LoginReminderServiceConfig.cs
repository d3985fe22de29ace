namespace Orvane.BusinessLogic;

/// <param name="DaysInCohort">Days without a sign-in on which the player is reminded.</param>
public readonly record struct LoginReminderServiceConfig(IReadOnlyList<int> DaysInCohort) : IConfig;
