namespace Orvane.Gameplays.Jigsaw;

/// <summary>What developers can switch on through the environment of the program; players have none of it.</summary>
public static class JigsawDeveloperSettings
{
    /// <summary>A folder of recorded plays: a puzzle that is not begun yet replays them.</summary>
    public static string ReplayFolder => Read("ORVANE_JIGSAW_REPLAY");

    /// <summary>With an address and a token, plays are recorded and sent there.</summary>
    public static RestServiceConfig Records => new(Read("ORVANE_JIGSAW_RECORDS_URL"), Read("ORVANE_JIGSAW_RECORDS_TOKEN"));

    private static string Read(string name) => Environment.GetEnvironmentVariable(name) ?? "";
}
