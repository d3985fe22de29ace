/*
 * Supplies translations with values that depend on the platform or on the state of the game. From
 * waking to destruction, Terms holds GetParameterValue as its hook; the properties are read at
 * each lookup, not when the hook is set.
 */
using System.Globalization;
using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Values that any translation may contain. Set them right before a text that uses them is shown.</summary>
public class LocalizationGlobalParameters : OrvaneSceneObject
{
    private const string IosSupportPage = "https://orvanedale.example/pages/questions#ios";
    private const string AndroidSupportPage = "https://orvanedale.example/pages/questions#android";

    public int CoinsForVideoAd { get; set; }
    public int CoinsAmountForReward { get; set; }
    public string CollectionTitle { get; set; } = "";

    public new void Initialize() { }

    /// <summary>
    /// An unknown name gives an empty text, not an exception.
    /// </summary>
    public string GetParameterValue(string name) => name switch
    {
        "STORE_TYPE" => PlatformRecognition.IsIOSMobile ? "iTunes" : "Google Play",
        "SUPPORT_LINK" => PlatformRecognition.IsIOSMobile ? IosSupportPage : AndroidSupportPage,
        "COINS_FOR_VIDEO_AD" => CoinsForVideoAd.ToString(CultureInfo.InvariantCulture),
        "COINS_AMOUNT_FOR_REWARD" => CoinsAmountForReward.ToString(CultureInfo.InvariantCulture),
        "GALLERY_TITLE" => CollectionTitle,
        _ => "",
    };

    protected override void OnWake()
    {
        base.OnWake();
        Terms.GlobalParameters = GetParameterValue;
    }

    protected override void OnDestroyed()
    {
        // Terms would otherwise keep this object reachable and could go on asking it after its
        // end.
        Terms.GlobalParameters = null;
        base.OnDestroyed();
    }
}
