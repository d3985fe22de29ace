/*
 * Gives the shared values through getters, so nothing is stored and each list is evaluated again
 * whenever it is read.
 */
namespace Orvane.Configuration;

/// <summary>Built-in values that several generators share.</summary>
public static class DefaultsValues
{
    /// <summary>
    /// Ascending but unevenly spaced (0.05, 0.08, 0.1), so an index cannot be computed from a
    /// value.
    /// </summary>
    public static IReadOnlyList<float> RevenueLoggerValues =>
    [
        0.025f, 0.05f, 0.08f, 0.1f, 0.15f, 0.2f, 0.3f, 0.35f, 0.4f, 0.45f, 0.5f,
        0.55f, 0.6f, 0.65f, 0.7f, 0.75f, 0.8f, 0.85f, 0.9f, 0.95f, 1f,
    ];

    public static IReadOnlyList<int> FbLoginReminderDaysInCohort => [2, 4, 7, 16];
    public static float RevenueThreshold => 0.1f;
    public static bool IsEnableRecordingUserInput => false;
    public static string DoublingExperience => "default";
}
