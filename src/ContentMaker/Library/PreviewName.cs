using System.Text.RegularExpressions;

namespace Orvane.ContentMaker.Library;

/// <summary>What a name like "lines_mini_1080.png" asks for. The games take JPEG only, whatever the extension says.</summary>
/// <param name="Resolution">The width of the screen that the picture is meant for.</param>
public sealed partial record PreviewName(string Kind, int Resolution)
{
    /// <summary>Null for a name of another form. One without a resolution is for a width of 1080.</summary>
    public static PreviewName? Read(string name) => Form().Match(name) is { Success: true, Groups: var parts }
        ? new PreviewName(parts[1].Value, parts[2].Success ? int.Parse(parts[2].Value) : 1080)
        : null;

    [GeneratedRegex(@"^([a-z_]*[a-z])(?:_(720|1080|1440))?(?:\.png|\.jpg)?$")]
    private static partial Regex Form();
}
