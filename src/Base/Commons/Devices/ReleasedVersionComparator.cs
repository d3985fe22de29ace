namespace Orvane.Commons;

/// <summary>
/// Compares its own version with others given as texts. Nothing equals or exceeds an invalid version, so that every
/// version counts as less than it.
/// </summary>
public class ReleasedVersionComparator(ReleasedVersionData version, char separator)
{
    public ReleasedVersionComparator(string version, char separator)
        : this(ReleasedVersionDataFactory.CreateVersionData(version, separator), separator)
    {
    }

    public bool VersionEqualTo(string other) => Compare(other) == 0;

    public bool VersionGreaterThan(string other) => Compare(other) > 0;

    public bool VersionGreaterThanOrEqual(string other) => Compare(other) >= 0;

    public bool VersionLessThan(string other) => !VersionGreaterThanOrEqual(other);

    public bool VersionLessThanOrEqual(string other) => VersionLessThan(other) || VersionEqualTo(other);

    private int? Compare(string text)
    {
        var other = ReleasedVersionDataFactory.CreateVersionData(text, separator);
        if (!version.IsValid || !other.IsValid) return null;

        return (version.MajorNumber, version.MinorNumber, version.PatchNumber)
            .CompareTo((other.MajorNumber, other.MinorNumber, other.PatchNumber));
    }
}
