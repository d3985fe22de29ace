/*
 * Reads the build number from a text resource and turns it into an integer. A failure on the way
 * is logged and answered with a fixed negative number, so callers check for that instead of
 * catching.
 */
using System.Globalization;
using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>The number of this build, which the build writes into the application's resources.</summary>
public static class BuildNumberAccess
{
    public const string FILE_NAME = "AppBundleNumber";
    public const string FILE_NAME_WITH_EXTENSION = FILE_NAME + ".txt";

    private const int Unknown = -3;

    public static int GetBuildNumber()
    {
        try
        {
            // A missing resource is thrown here so that it ends in the same catch as unreadable
            // text: "1234" gives 1234, "1.2" gives -3.
            return int.Parse(Assets.Load<string>(FILE_NAME) ?? throw new FileNotFoundException(FILE_NAME_WITH_EXTENSION), CultureInfo.InvariantCulture);
        }
        catch (Exception failure)
        {
            OVL.Error($"Exception {failure.Message} \n{failure.StackTrace}");
            return Unknown;
        }
    }
}
