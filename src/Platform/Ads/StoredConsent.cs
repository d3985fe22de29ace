using Orvane.Engine;
using Orvane.Platform.Plugins;

namespace Orvane.Platform.Ads;

/// <summary>The three switches of the consent form.</summary>
public readonly record struct ConsentChoice(bool Remember, bool Suggest, bool Count);

/// <summary>The player's answer as ten purposes, each 0 or 1, and the plug-in through which the application reads it.</summary>
public sealed class StoredConsent
{
    private const string Key = "AdsSdk_PurposeConsents";

    internal static bool Exists => Preferences.Has(Key);

    /// <summary>Who was never asked has agreed to nothing.</summary>
    internal static ConsentChoice Current => Preferences.GetText(Key) is { Length: 10 } purposes
        ? new(purposes[0] == '1', purposes[1] == '1', purposes[6] == '1')
        : default;

    public StoredConsent Gdpr_CreateInstance(Activity activity, string callbackId, bool areLogsEnabled) => this;

    public string GetGdprPurposeConsents() => Preferences.GetText(Key);

    /// <summary>Nothing is done on any other ground than consent.</summary>
    public string GetGdprPurposeLegitimateInterests() => Exists ? Digits(false, 10) : "";

    /// <summary>We are the one vendor there is.</summary>
    public string GetGdprVendorConsents() => Exists ? Digits(GetGdprPurposeConsents().Contains('1'), 1) : "";

    public string GetGdprVendorLegitimateInterests() => Exists ? Digits(false, 1) : "";

    public void Dispose() { }

    internal static void Keep(ConsentChoice choice) =>
        Preferences.SetText(Key, Digits(choice.Remember, 1) + Digits(choice.Suggest, 5) + Digits(choice.Count, 4));

    private static string Digits(bool isGranted, int count) => new(isGranted ? '1' : '0', count);
}
