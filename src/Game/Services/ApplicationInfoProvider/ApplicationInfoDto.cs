using Orvane.Engine;

namespace Orvane.Services;

/// <param name="ApplicationName">Key of the application within the family, such as "PelmoraColoring".</param>
/// <param name="Scheme">Links that begin so open the application.</param>
/// <param name="ShortName">The term of the name, or the name itself.</param>
public sealed record ApplicationInfoDto(
    string? ApplicationName,
    string? BundleId,
    string? Scheme,
    string? IOSApplicationId,
    string? LogoUrl,
    string? IconUrl,
    string? FullName,
    string? ShortName)
{
    /// <summary>The term of one line that tells what the game is.</summary>
    public string LineTerm => ShortName + "_line";

    /// <summary>The short name, in the player's language.</summary>
    public string GetShownName() => Terms.TryTranslate(ShortName ?? "", out var name) ? name : ShortName ?? "";
}
