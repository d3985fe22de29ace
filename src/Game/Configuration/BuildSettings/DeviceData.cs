/*
 * Keeps a few facts in the preferences under fixed keys, with each property reading and writing
 * straight through and holding no copy. Dates are stored as text, the survey status as its number
 * and flags as 1 or 0.
 */
using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>How far the player is with the survey. The numbers are stored.</summary>
public enum SurveyPopupStatus
{
    Unknown = 0,
    OldUser = 1,
    ShallShow = 2,
    AlreadyWatched = 3,
}

/// <summary>What this device remembers, whoever plays on it.</summary>
public static class DeviceData
{
    /// <summary>
    /// The keys are the addresses of stored values; changing one makes values saved under the old
    /// key unreachable.
    /// </summary>
    private const string LastSocialInvitationPopupDisplayDateKey = "LAST_SOCIAL_INVITATION_POPUP_DISPLAY_DATE_KEY";
    private const string SurveyPopupStatusKey = "SURVEY_POPUP_STATUS";
    private const string ApplePencilTutorialWasShownKey = "APPLE_PENCIL_TUTORIAL_WAS_SHOWN_KEY";
    private const string IsGdprAcceptedKey = "IsGDPRAccepted_KEY";

    public static DateTime LastSocialInvitationPopupDisplayDate
    {
        // Reads the text that the setter writes with IndependentFormat, so the two must agree on
        // the format.
        get => DateTimeMethods.GetDateWithOldDateAsDefault(LastSocialInvitationPopupDisplayDateKey);
        set => Preferences.SetText(LastSocialInvitationPopupDisplayDateKey, value.IndependentFormat());
    }

    public static SurveyPopupStatus SurveyPopupStatus
    {
        // The cast is unchecked: a stored 7 would come back as a status without a name.
        get => (SurveyPopupStatus)Preferences.GetInt(SurveyPopupStatusKey);
        set => Preferences.SetInt(SurveyPopupStatusKey, (int)value);
    }

    public static bool ApplePencilTutorialWasShown
    {
        // Whatever is not 0 counts as shown, though the setter writes only 1 or 0.
        get => Preferences.GetInt(ApplePencilTutorialWasShownKey) != 0;
        set => Preferences.SetInt(ApplePencilTutorialWasShownKey, value ? 1 : 0);
    }

    public static bool IsGdprAccepted
    {
        get => Preferences.GetInt(IsGdprAcceptedKey) != 0;
        set => Preferences.SetInt(IsGdprAcceptedKey, value ? 1 : 0);
    }
}
