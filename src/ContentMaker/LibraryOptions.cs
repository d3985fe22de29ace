namespace Orvane.ContentMaker;

/// <summary>What the sample library depends on; the same options give the same files.</summary>
public sealed record LibraryOptions
{
    /// <summary>The content bucket; the files go into its version folder "V1".</summary>
    public required string Folder { get; init; }

    /// <summary>Releases and daily pictures are dated around this day.</summary>
    public required DateOnly Today { get; init; }

    /// <summary>Key of the packages, of which the cipher uses the first 5 bytes.</summary>
    public required byte[] PackageKey { get; init; }

    /// <summary>Start vector of the packages, 8 bytes.</summary>
    public required byte[] PackageVector { get; init; }

    /// <summary>Widths of the previews in pixels. The game would also take 720 or 1440, but on none of its desktop screens does it.</summary>
    public int[] Resolutions { get; init; } = [1080];
}
