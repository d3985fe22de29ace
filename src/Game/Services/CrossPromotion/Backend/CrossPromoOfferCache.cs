/*
 * Keeps the raw answer under one preference key, where each Save replaces the one before.
 */
namespace Orvane.Services;

/// <summary>The last answer with offers, as it came.</summary>
public interface ICrossPromoOfferCache
{
    Optional<string> Load();
    void Save(string rawResponseText);
}

/// <inheritdoc cref="ICrossPromoOfferCache"/>
[AutoRegister]
public sealed class CrossPromoOfferCache : OrvaneObject, ICrossPromoOfferCache
{
    private readonly PrefsValue<string> cachedOffers = new("CrossPromo.CachedOffers", "");

    /// <summary>
    /// Empty text counts as nothing stored, so callers get no value instead of text that cannot be
    /// parsed.
    /// </summary>
    public Optional<string> Load() => cachedOffers.Value is { Length: > 0 } text ? new(text) : new();

    public void Save(string rawResponseText) => cachedOffers.Value = rawResponseText;
}
