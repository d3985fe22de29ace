/*
 * Answers whether the player agreed to the first purpose, and holds the report shared by code that
 * meets an unsupported platform.
 */
namespace Orvane.Services;

/// <summary>The first purpose is to keep anything on the device at all: without it, no other counts.</summary>
public static class PurposeOneConsent
{
    public static bool HasGdprPurposeOneConsent(this INativeGDPR gdpr, bool whenUnreadable)
    {
        try
        {
            var state = gdpr.GetGdprPurposeConsentsState();
            if (state is GdprPurposeConsentState.NONE or GdprPurposeConsentState.DECLINE) return false;

            // CUSTOM says only that the answers differ, so the first character decides: "10" is
            // true, "01" is false. An empty string has no first character, and then only ALL
            // counts as agreement.
            return gdpr.GetGdprPurposeConsents() is [var first, ..] ? first == '1' : state == GdprPurposeConsentState.ALL;
        }
        catch (Exception failure)
        {
            OVL.Error($"[AdsPersonalization] Error checking GDPR Purpose 1 consent: {failure.Message}");
            // Only an exception leads here; a missing string has already given NONE and so false.
            return whenUnreadable;
        }
    }
}

internal static class UnsupportedPlatform
{
    /// <summary>
    /// Returns the exception instead of throwing it, so that a switch arm can throw it.
    /// </summary>
    public static PlatformNotSupportedException Report()
    {
        OVL.Error("Unsupported platform!");
        return new PlatformNotSupportedException();
    }
}
