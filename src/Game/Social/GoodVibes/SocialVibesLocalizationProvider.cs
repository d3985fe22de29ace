using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Social;

/// <summary>The names of the vibes, and one of their texts by chance, in the player's language.</summary>
public sealed class SocialVibesLocalizationProvider : OrvaneObject
{
    private const string PREFIX_KEY = "vibe";
    private const string SEND_KEY = "send";
    private const string RECEIVE_KEY = "receive";
    private const string NAME_KEY = "name";
    private const string SENDER_KEY = "<SENDER>";
    private const string RECEIVER_KEY = "<RECEIVER>";
    private const int GOOD_VIBES_TEXTS_COUNT = 6;

    [Inject] private readonly ILocalizationProvider _localizationProvider = null!;
    [Inject] private readonly ISocialGoodVibesProvider _socialGoodVibesProvider = null!;

    public static string SetFriendName(string text, string friendName) =>
        string.Join(friendName, text.Split([SENDER_KEY, RECEIVER_KEY], StringSplitOptions.None));

    public static string RemoveSenderOrReceiver(string text) => SetFriendName(text, "");

    /// <summary>With its marks for names still in it.</summary>
    public string GetRandomLocalizedTextBase(string vibeId, bool isToSend)
    {
        var variant = Chance.Shared.Range(1, GOOD_VIBES_TEXTS_COUNT + 1);
        if (Translate($"{PREFIX_KEY}_{vibeId}_{(isToSend ? SEND_KEY : RECEIVE_KEY)}_{variant}") is { } text) return text;

        var standIns = isToSend ? _socialGoodVibesProvider.GetGoodVibeSendingStrings(vibeId) : _socialGoodVibesProvider.GetGoodVibeReceivingStrings(vibeId);
        return standIns.Count > 0 ? standIns[0] : "";
    }

    public string GetRandomLocalizedText(string vibeId, bool isToSend, string friendName) =>
        SetFriendName(GetRandomLocalizedTextBase(vibeId, isToSend), friendName);

    public string GetRandomLocalizedText(string vibeId, bool isToSend) => RemoveSenderOrReceiver(GetRandomLocalizedTextBase(vibeId, isToSend));

    public string GetVibeName(string vibeId) => Translate($"{PREFIX_KEY}_{NAME_KEY}_{vibeId}") ?? _socialGoodVibesProvider.GetGoodVibeName(vibeId);

    private string? Translate(string key)
    {
        // A missing term comes back as a text that names it.
        var text = _localizationProvider.GetTranslationSafe(SocialHelper.LocalizeTagPrefix + key);
        if (!text.Contains(key, StringComparison.Ordinal)) return text;

        OVL.Fatal($"Localization not found for term '{key}'");
        return null;
    }
}
