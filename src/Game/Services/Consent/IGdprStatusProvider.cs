namespace Orvane.Services;

public interface IGdprStatusProvider : IDisposable
{
    /// <summary>Until the player has been asked for consent, or need not be.</summary>
    Task WaitForGdprSuccess();

    bool IsGdprFinished();
}

public enum GdprPurposeConsentState
{
    NONE = 0,
    ALL = 1,
    CUSTOM = 2,
    DECLINE = 3,
}

/// <summary>The player's choices as the consent form has stored them: one 0 or 1 for each vendor or purpose.</summary>
public interface INativeGDPR
{
    string GetGdprVendorConsents();
    string GetGdprVendorLegitimateInterests();
    GdprPurposeConsentState GetGdprPurposeConsentsState();
    string GetGdprPurposeConsents();
    string GetGdprPurposeLegitimateInterests();
}
