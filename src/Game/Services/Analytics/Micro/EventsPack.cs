/*
 * Builds the JSON document in which events travel. The constructor fills the root with what is
 * known about sender and user, and Pack nests the events with device data and user properties
 * under "eventPack". The events' GUIDs are kept beside the document, so that the queue can remove
 * exactly these events after the hand-over.
 */
using System.Globalization;
using Orvane.Engine.Json;

namespace Orvane.Services;

/// <summary>Which kind of queue made a pack.</summary>
public enum AnalyticsImplementation
{
    /// <summary>
    /// The name is sent and not the number, so renaming a member changes what the backend receives.
    /// </summary>
    QuickDouble = 1,
    Single_New = 2,
}

/// <summary>What all packs of one run say about their sender.</summary>
public sealed record PackSender(string GameBundleID, string AppVersion, string AppBuildId, string SessionID, string AuthorizationToken);

/// <summary>Some events, as the backend takes them.</summary>
public sealed class EventsPack
{
    public EventsPack(
        string userID, PackSender sender, bool willSendInBg, DateTime localNow, IReadOnlyList<Event> events,
        IReadOnlyDictionary<string, object?> userProperties, AnalyticsImplementation implementation)
    {
        EventsGuids = [.. events.Select(one => one.Guid)];
        // The pack's ID is new each time: events packed again after a failure keep their own GUIDs
        // but arrive under another eventPackId. The sending time is the player's local time.
        RootNode = new JsonObject
        {
            ["userId"] = userID,
            ["gameId"] = sender.GameBundleID,
            ["appVersion"] = sender.AppVersion,
            ["buildId"] = sender.AppBuildId,
            ["sessionId"] = sender.SessionID,
            ["access_token"] = sender.AuthorizationToken.ToLowerInvariant(),
            ["eventPackId"] = Guid.NewGuid().ToString(),
            ["sentTime"] = localNow.ToString(EventParametersGenerator.TimeFormat, CultureInfo.InvariantCulture),
            ["eventPack"] = Pack(events, userProperties),
            ["SentInBG"] = willSendInBg.ToString(),
            ["analyticsImplementation"] = implementation.ToString(),
        };
    }

    public JsonObject RootNode { get; }
    public IReadOnlyList<string> EventsGuids { get; }

    /// <summary>
    /// Tested from the top, Apple TV before iOS; a platform that fits none still gets a text, so
    /// the field is never missing.
    /// </summary>
    private static string OperatingSystem =>
        PlatformRecognition.IsAndroidDevice ? "Android"
        : PlatformRecognition.IsAppleTV ? "AppleTV"
        : PlatformRecognition.IsIOSMobile ? "iOS"
        : "NOT_RECOGNIZED";

    private static JsonObject Pack(IReadOnlyList<Event> events, IReadOnlyDictionary<string, object?> userProperties)
    {
        var nodes = new JsonArray();
        foreach (var one in events) nodes.Add(one.RootNode);

        var pack = new JsonObject { ["operatingSystem"] = OperatingSystem, ["deviceID"] = new DeviceMethods().GetDeviceID(), ["events"] = nodes };
        // Without user properties the key is left out altogether, not sent as an empty object.
        if (userProperties.Count == 0) return pack;

        var properties = pack["userProperties"] = new JsonObject();
        // Values become texts, and a null becomes an empty one, so a property set to null is still
        // listed.
        foreach (var (name, value) in userProperties) properties[name] = $"{value}";
        return pack;
    }
}
