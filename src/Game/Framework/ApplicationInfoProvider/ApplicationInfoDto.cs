namespace Orvane.Framework;

/// <param name="ApplicationName">Key of the application within the family, such as "PelmoraColoring".</param>
/// <param name="Scheme">Links that begin so open the application.</param>
public sealed record ApplicationInfoDto(
    string? ApplicationName,
    string? BundleId,
    string? Scheme,
    string? IOSApplicationId,
    string? LogoUrl,
    string? IconUrl,
    string? FullName,
    string? ShortName);
