namespace Orvane.Gameplays.Jigsaw;

/// <summary>What can be switched on through the environment of a program that runs with --developer.</summary>
public static class JigsawDeveloperSettings
{
    /// <summary>A folder of recorded plays: a puzzle that is not begun yet replays them.</summary>
    public static string ReplayFolder => Read("ORVANE_JIGSAW_REPLAY");

    /// <summary>With an address and a token, plays are recorded and sent there.</summary>
    public static RestServiceConfig Records => new(Read("ORVANE_JIGSAW_RECORDS_URL"), Read("ORVANE_JIGSAW_RECORDS_TOKEN"));

    private static string Read(string name) => Device.IsDeveloper ? Environment.GetEnvironmentVariable(name) ?? "" : "";
}
