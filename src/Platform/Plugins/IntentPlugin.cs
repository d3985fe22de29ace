/*
 * Sends the activity's intents to the bridge as JSON, under the guid of the instance that listens.
 */
namespace Orvane.Platform.Plugins;

/// <summary>Passes on the intents that the activity takes.</summary>
public sealed class IntentPlugin
{
    public Listener Intent_CreateInstance(Activity activity, string guid, bool areLogsEnabled)
    {
        activity.Listen(intent => Callbacks.Send(guid, "onIntentArrived", intent.ToJson()));
        return new Listener(activity);
    }

    public sealed class Listener(Activity activity)
    {
        /// <summary>
        /// Intents that arrive from now on queue in the activity until something listens again.
        /// </summary>
        public void Close() => activity.Listen(null);
    }
}
