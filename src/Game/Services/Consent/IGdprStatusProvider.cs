namespace Orvane.Services;

public interface IGdprStatusProvider : IDisposable
{
    /// <summary>Until the player has been asked for consent, or need not be.</summary>
    Task WaitForGdprSuccess();

    bool IsGdprFinished();
}

public interface IGdprStatusUpdater
{
    void ChangeGdprStatus(bool successfullyClosed);
}

/// <summary>Lets the player choose anew.</summary>
public interface IGDPRSpawnerUseCase : IDisposable
{
    /// <summary>Ends when the form has closed, or has failed to open.</summary>
    Task TryDisplayGdprPopupAndWaitUntilClosed();
}

/// <summary>Reports the steps and the outcome of asking for consent.</summary>
public interface IGDPRConsentInfoUseCase : IDisposable
{
    void TryLogInfoGDPRData();
    void TryLogInitInfoGDPRData();
    void LogGDPRTryingToDisplay();
    void LogConsentFlowUserGeography(string geography);
    void OnConsentDialogDismissed(string dialogResult);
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
