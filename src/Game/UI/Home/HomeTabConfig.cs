/*
 * Supplies the home tab's gradient colours, taken from a remote JSON value with built-in ones
 * behind it, together with the daily-offer flag. CreateConfig has to run first: it fills the
 * shared field colors, which GetConfig hands on and CheckConfigResolveAsExpected asks whether the
 * remote value was used. The flag does not come from the JSON; GetConfig reads it from SKU at each
 * call.
 */
using Orvane.Configuration;
using Orvane.Engine.Drawing;
using Orvane.Engine.Json;

namespace Orvane.UI;

public readonly record struct HomeTabConfig(GradientColors GradientColors, bool IsDailyOfferAvailable) : IConfig;

/// <summary>The gradient behind the home tab, in both themes.</summary>
public record struct GradientColors(
    Color GradientColorLeftDark,
    Color GradientColorRightDark,
    Color GradientColorLeft,
    Color GradientColorRight);

public sealed class HomeTab(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    private const string HOME_TAB_COLORS = "HomeTabColors";
    private const string LEFT_COLOR = "GradientLeftColorLight";
    private const string RIGHT_COLOR = "GradientRightColorLight";
    private const string LEFT_COLOR_DARK = "GradientLeftColorDark";
    private const string RIGHT_COLOR_DARK = "GradientRightColorDark";

    private static readonly GradientColors BuiltInColors = new(
        GradientColorLeftDark: new Color(0.29f, 0.73f, 0.92f),
        GradientColorRightDark: new Color(0.13f, 0.42f, 0.71f),
        GradientColorLeft: new Color(0.71f, 0.91f, 1),
        GradientColorRight: new Color(0.31f, 0.63f, 0.95f));

    private GenericConfigurationResult<GradientColors> colors;

    public override void CreateConfig()
    {
        // Set before anything can fail, so that a null JSON or an exception leaves the built-in
        // colours, marked as fallback.
        colors = new(BuiltInColors, true);
        try
        {
            var json = RemoteValues.GetJson(HOME_TAB_COLORS);
            if (json.IsNull) return;

            colors = new(
                new GradientColors(
                    Read(json, LEFT_COLOR_DARK, BuiltInColors.GradientColorLeftDark),
                    Read(json, RIGHT_COLOR_DARK, BuiltInColors.GradientColorRightDark),
                    Read(json, LEFT_COLOR, BuiltInColors.GradientColorLeft),
                    Read(json, RIGHT_COLOR, BuiltInColors.GradientColorRight)),
                false);
        }
        catch (Exception)
        {
            OVL.Error("Error while parsing HomeTab colors");
        }
    }

    public override IConfig GetConfig() => new HomeTabConfig(colors.Value, SKU.IsDailyContentEnabled);

    public override bool CheckConfigResolveAsExpected() => !colors.IsFallbackValue;

    /// <summary>
    /// A colour that does not parse gives way to its built-in counterpart alone; the others are
    /// still read from the JSON, and the result does not count as a fallback.
    /// </summary>
    private static Color Read(JsonNode json, string key, Color otherwise) => Color.TryParse(json[key].Value, out var color) ? color : otherwise;
}
