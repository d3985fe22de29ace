using System.Globalization;
using Orvane.Engine;
using Orvane.Engine.Json;
using Orvane.Services;

namespace Orvane.Platform.Plugins;

/// <summary>The running program, as plug-ins see it.</summary>
public sealed class Player
{
    public Activity CurrentActivity { get; } = new();
}

/// <summary>
/// The screen that the program has on a phone; every plug-in is given it. It takes the intents that bring it to the front,
/// which developers can send as links: "intent://open?google.message_id=1".
/// </summary>
public sealed class Activity
{
    private readonly Queue<Intent> waiting = [];
    private Intent intent = new([]);
    private Action<Intent>? listener;
    private bool isAwake;

    public Activity()
    {
        SystemEvents.LinkArrived += TakeLink;
        if (SystemEvents.LaunchLink is { } link) TakeLink(link);
    }

    public static Activity Current => (Activity)NativeBridge.Class(CommonHelper_Android.PlayerClass).Get<NativeObject>("currentActivity").Target;

    public Intent GetIntent() => intent;

    /// <summary>A desktop has one thread for both.</summary>
    public void RunOnUiThread(Action task) => task();

    /// <summary>Brings the application to the front with these extras, as a tapped notification does.</summary>
    public void Deliver(Dictionary<string, string> extras)
    {
        waiting.Enqueue(intent = new Intent(extras));
        Tell();
    }

    /// <summary>The application keeps no intent, so they wait here until its push messages have started.</summary>
    internal void Wake()
    {
        isAwake = true;
        Tell();
    }

    internal void Listen(Action<Intent>? newListener)
    {
        listener = newListener;
        Tell();
    }

    private void Tell()
    {
        while (isAwake && listener is not null && waiting.TryDequeue(out var next)) listener(next);
    }

    private void TakeLink(string link)
    {
        if (!Device.IsDeveloper || !Uri.TryCreate(link, UriKind.Absolute, out var address) || address.Scheme != "intent") return;

        var query = System.Web.HttpUtility.ParseQueryString(address.Query);
        Deliver(query.AllKeys.OfType<string>().ToDictionary(key => key, key => query[key] ?? ""));
    }

    public sealed class Intent(Dictionary<string, string> extras)
    {
        public bool HasExtra(string key) => extras.ContainsKey(key);

        public string? GetStringExtra(string key) => extras.GetValueOrDefault(key);

        public int GetIntExtra(string key, int usual) => int.TryParse(GetStringExtra(key), CultureInfo.InvariantCulture, out var value) ? value : usual;

        public long GetLongExtra(string key, long usual) => long.TryParse(GetStringExtra(key), CultureInfo.InvariantCulture, out var value) ? value : usual;

        internal JsonObject ToJson()
        {
            var json = new JsonObject();
            foreach (var (key, value) in extras) json[key] = value;
            return json;
        }
    }
}
