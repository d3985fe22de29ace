/*
 * Chooses where content comes from, how large its previews are and which content modes are on. The
 * authored resolution is an enum, which GetForceResolution turns into pixels, with 0 leaving the
 * choice to the device.
 */
using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>
/// The member's name, not its number, is what DevelopersSettings hands on.
/// </summary>
public enum ContentBucketUrlType
{
    Production = 0,
    Master = 1,
    PreRelease = 2,
    Test = 3,
    ContentGeneration = 4,
}

/// <summary>The size of the previews that are downloaded; by the device unless one is set.</summary>
public enum ResolutionType
{
    Auto = 0,
    Resolution720 = 1,
    Resolution1080 = 2,
    Resolution1440 = 3,
    Resolution2048 = 4,
    Resolution4096 = 5,
}

public class ContentSettings
{
    [Field] public ContentBucketUrlType ContentBucketUrlType;
    [Field] public ResolutionType PreviewsResolution;
    [Field] public bool AllContentUnlocked;
    [Field] public bool AddingNewContent;
    [Field] public bool TestingNewContentFromRemote;

    public bool UseAutoResolution() => PreviewsResolution == ResolutionType.Auto;

    /// <summary>The set size in pixels, 0 for none.</summary>
    public int GetForceResolution()
    {
        // The enum's numbers are only positions, so each size is mapped by hand: Resolution1440 is
        // stored as 3 and gives 1440. A new member needs a case here.
        switch (PreviewsResolution)
        {
            case ResolutionType.Auto: return 0;
            case ResolutionType.Resolution720: return 720;
            case ResolutionType.Resolution1080: return 1080;
            case ResolutionType.Resolution1440: return 1440;
            case ResolutionType.Resolution2048: return 2048;
            case ResolutionType.Resolution4096: return 4096;
            // Reached by a number without a case, such as 6. It gives 0 like Auto, though
            // UseAutoResolution stays false.
            default:
                OVL.Error((object)("Unsupported resolution type: " + PreviewsResolution));
                return 0;
        }
    }

    public bool IsContentGenerationProcess() => AddingNewContent || TestingNewContentFromRemote;
}
