using System.Globalization;
using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Json;
using Orvane.Library;
using Orvane.Platform.Plugins;

namespace Orvane.Platform;

/// <summary>
/// The phone's planned notifications. Nothing runs while the game is closed: the plan lies in a file, and what has come due
/// meanwhile counts as shown at the next start.
/// </summary>
public sealed class NotificationPlugin
{
    public NotificationPlan NotificationManager_CreateInstance(Activity activity, string guid, bool areLogsEnabled)
    {
        // That of an earlier session of this run.
        foreach (var earlier in Node.FindComponents<NotificationPlan>()) EngineObject.DestroyNow(earlier.Node);

        var node = new Node(nameof(NotificationPlan));
        Scenes.Keep(node);
        return node.Add<NotificationPlan>();
    }
}

/// <summary>Shows each planned notification as a notice when its time has come.</summary>
public sealed class NotificationPlan : Behaviour
{
    private sealed record Planned(string Id, int Type, string ArtId, long Timestamp, string Title = "", string Description = "", byte[]? Picture = null)
    {
        public JsonObject ToPayload() => new() { ["id"] = Id, ["type"] = Type, ["artId"] = ArtId, ["timestamp"] = Timestamp };
    }

    private readonly List<Planned> plan = [];

    private static string PlanFile => PhoneFiles.PathOf("notifications.json");

    private static long Now => (long)(GameTime.UtcNow - DateTime.UnixEpoch).TotalMilliseconds;

    /// <summary>The notice shows the game's name and icon by itself.</summary>
    public void ScheduleNotification(
        string id, int type, string artId, string title, string description, byte[]? picture, long timestamp, string appName, byte[] icon)
    {
        // After a sleep the game's day lags behind the device's, and it would plan the notice that was just shown again.
        if (timestamp <= Now) return;

        plan.Add(new Planned(id, type, artId, timestamp, title, description, picture));
        plan.Sort((first, second) => first.Timestamp.CompareTo(second.Timestamp));
        Keep();
    }

    public void ClearAllNotifications()
    {
        if (plan.Count == 0) return;

        plan.Clear();
        Keep();
    }

    // The game plans anew at every start, so the file holds no more than is reported: neither texts nor pictures.
    protected override void OnWake() => PhoneFiles.Try(() =>
    {
        if (!File.Exists(PlanFile)) return;

        if (JsonNode.TryParse(File.ReadAllText(PlanFile), out var kept))
            foreach (var payload in kept.Children.Where(payload => payload["timestamp"].AsLong <= Now)) AddToDisplayed(payload);
        File.Delete(PlanFile);
    });

    protected override void OnUpdate()
    {
        if (plan.Count > 0 && plan[0].Timestamp <= Now && Orl.Get<IOpenedSceneInfo>() is not { IsGameplayActive: true }) ShowNext();
    }

    private static void AddToDisplayed(JsonNode payload)
    {
        var displayed = JsonNode.TryParse(Preferences.GetText(DisplayedNotificationsManager.Key, "[]"), out var json) && json is JsonArray list ? list : [];
        displayed.Add(payload);
        Preferences.SetText(DisplayedNotificationsManager.Key, displayed.ToString());
    }

    private void ShowNext()
    {
        var due = plan[0];
        plan.RemoveAt(0);
        Keep();
        AddToDisplayed(due.ToPayload());

        // It speaks of its own day. Whoever wakes the machine on a later one is not told of it, as after a start.
        if (DateTime.UnixEpoch.AddMilliseconds(due.Timestamp).ToLocalTime().Date < GameTime.UtcNow.ToLocalTime().Date) return;

        PhoneNotice.Show(due.Title, due.Description, due.Picture is null ? null : Texture.Decode(due.Picture, due.ArtId), () => Activity.Current.Deliver(new()
        {
            [NotificationExtras.Id] = due.Id,
            [NotificationExtras.Type] = due.Type.ToString(CultureInfo.InvariantCulture),
            [NotificationExtras.ArtId] = due.ArtId,
            [NotificationExtras.Timestamp] = due.Timestamp.ToString(CultureInfo.InvariantCulture),
        }));
    }

    private void Keep()
    {
        JsonArray payloads = [.. plan.Select(planned => planned.ToPayload())];
        PhoneFiles.Try(() => Files.Write(PlanFile, System.Text.Encoding.UTF8.GetBytes(payloads.ToString()), waitsForDisk: false));
    }
}
