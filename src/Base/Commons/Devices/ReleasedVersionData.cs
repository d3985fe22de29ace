/*
 * Turns version texts into three integers for ReleasedVersionComparator, whose comparisons have no
 * result when either side comes out as 0.0.0.
 */
using Orvane.Engine;

namespace Orvane.Commons;

/// <summary>A version of three numbers. 0.0.0 is no valid one.</summary>
public class ReleasedVersionData(int major, int minor, int patch)
{
    public int MajorNumber { get; set; } = major;
    public int MinorNumber { get; set; } = minor;
    public int PatchNumber { get; set; } = patch;
    public bool IsValid => MajorNumber != 0 || MinorNumber != 0 || PatchNumber != 0;
}

public static class ReleasedVersionDataFactory
{
    public static ReleasedVersionData CreateVersionData(string version, char separator)
    {
        var parts = version.Split(separator);
        return new ReleasedVersionData(Part(0), Part(1), Part(2));

        // Missing parts become 0 without a log entry and parts past the third are ignored: split
        // at dots, "2.5" gives 2.5.0.
        int Part(int index) => TryParseVersionNumber(index < parts.Length ? parts[index] : null);
    }

    public static int TryParseVersionNumber(string? text)
    {
        if (text is null) return 0;
        if (int.TryParse(text, out var number)) return number;

        // A part such as "3b" ends here, so 1.3b.2 becomes 1.0.2 and still counts as valid.
        Log.Error("ReleasedVersionDataFactory. TryParseVersionNumber. Parse to int failed!");
        return 0;
    }
}
