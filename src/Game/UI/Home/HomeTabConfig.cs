using Orvane.Engine.Drawing;

namespace Orvane.UI;

public readonly record struct HomeTabConfig(GradientColors GradientColors, bool IsDailyOfferAvailable) : IConfig;

/// <summary>The gradient behind the home tab, in both themes.</summary>
public record struct GradientColors(
    Color GradientColorLeftDark,
    Color GradientColorRightDark,
    Color GradientColorLeft,
    Color GradientColorRight);
