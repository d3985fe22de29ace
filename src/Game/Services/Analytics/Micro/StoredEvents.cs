using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>The events that wait for a pack, oldest first. They are one text in the preferences, which is read once and then only written.</summary>
public sealed class StoredEvents
{
    public const string EVENTS_PREFS_KEY = "MICRO_ANALYTICS_EVENTS_PREFS_KEY_V2";
    public const string DEPRECATED_EVENTS_PREFS_KEY = "MICRO_ANALYTICS_EVENTS_PREFS_KEY";
    private const string PAIR_SPLITTER = "|;;|";
    private const string KEY_VALUE_SPLITTER = "|==|";

    private readonly List<string> pieces = [];

    /// <param name="onUnreadable">Is told of each piece that is left out.</param>
    public StoredEvents(Action<Exception, string> onUnreadable)
    {
        Read(DEPRECATED_EVENTS_PREFS_KEY, ";", "=", onUnreadable);
        if (Preferences.Has(DEPRECATED_EVENTS_PREFS_KEY))
            OVL.Debug($"MicroAnalytics.TryUpgradeDepracatedEventsToNewVersion. Upgraded - count: {pieces.Count}");
        Read(EVENTS_PREFS_KEY, PAIR_SPLITTER, KEY_VALUE_SPLITTER, onUnreadable);
        Write();
        Preferences.Remove(DEPRECATED_EVENTS_PREFS_KEY);
    }

    public int Count => pieces.Count;

    public void Add(Event added)
    {
        Keep(added.Guid, added.RootNode);
        Write();
    }

    public List<Event> GetOldest(int count) =>
        [.. pieces.Take(count).Select(piece => piece.Split(KEY_VALUE_SPLITTER, 2)).Select(parts => new Event(parts[0], JsonNode.Parse(parts[1])))];

    public void Remove(IReadOnlyList<string> guids)
    {
        foreach (var guid in guids)
            if (pieces.FindIndex(piece => piece.StartsWith(guid + KEY_VALUE_SPLITTER, StringComparison.Ordinal)) is >= 0 and var place) pieces.RemoveAt(place);
        Write();
    }

    public void Clear()
    {
        pieces.Clear();
        Write();
    }

    // A bar can only stand inside a text, where its escape reads back the same: so no text can be taken for a separator.
    private void Keep(string guid, JsonNode json) => pieces.Add(guid + KEY_VALUE_SPLITTER + json.ToString().Replace("|", @"\u007C"));

    private void Write() => Preferences.SetText(EVENTS_PREFS_KEY, string.Join(PAIR_SPLITTER, pieces));

    private void Read(string key, string pairSplitter, string keyValueSplitter, Action<Exception, string> onUnreadable)
    {
        if (Preferences.GetText(key) is not { Length: > 0 } text) return;

        foreach (var piece in text.Split(pairSplitter))
        {
            if (piece.Split(keyValueSplitter, 2) is [var guid, var body] && JsonNode.TryParse(body.Replace("\0", ""), out var json) && json.IsObject)
                Keep(guid, json);
            else onUnreadable(new FormatException("A stored analytics event cannot be read."), piece);
        }
    }
}
