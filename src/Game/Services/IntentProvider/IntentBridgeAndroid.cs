/*
 * Receives intents from a native Java object and passes their extras on as typed JSON. The
 * constructor creates the native object with the context, the guid of this bridge and the log
 * switch. Messages come back through OnCallbackArrived, which converts the parameters and then
 * invokes OnIntentArrived.
 */
using System.Globalization;
using Orvane.Engine.Json;

namespace Orvane.Services;

public sealed class IntentBridgeAndroid : NativeObject_Bridge_Android
{
    public IntentBridgeAndroid(bool areDebugLogsEnabled) => CreateNativeObject(
        BridgeHelper_Android.CreateBridgeJavaClass("com.orvanedale.orvanenative.intent.Intent_Bridge"),
        "intent_CreateInstance", CommonHelper_Android.Instance!.Context, guid, areDebugLogsEnabled);

    /// <summary>Called with the extras of the intent.</summary>
    public MutableAction<JsonObject> OnIntentArrived { get; } = new();

    protected override void DisposeObjectOnNativeSide() => CallNativeMethod("close");

    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        if (message.CallbackName != "onIntentArrived") return;

        OVL.Info("Intent Callback Arrived");
        // An intent without parameters still reaches the subscribers, with an empty object.
        var extras = message.Parameters is { } parameters ? Convert(parameters) : new JsonObject();
        // Subscribers expect an object, so any other root is wrapped: the text 5 arrives as a
        // member "value" with the number 5.
        OnIntentArrived.Invoke(extras as JsonObject ?? new JsonObject { ["value"] = extras });
    }

    /// <summary>The system hands over texts only. Each becomes what it looks like, unless it would read otherwise then: 007 may be a code.</summary>
    private static JsonNode Convert(JsonNode node)
    {
        // Objects and arrays are rebuilt by recursion; only the leaves below change their type.
        switch (node)
        {
            case JsonObject members:
                var converted = new JsonObject();
                foreach (var (key, value) in members) converted[key] = Convert(value);
                return converted;
            case JsonArray elements:
                return JsonArray.Of(elements.Select(Convert));
        }

        var text = node.Value;
        if (text.Length == 0) return JsonScalar.Null;
        if (bool.TryParse(text, out var flag)) return flag;
        // The number must print as the same text: 42 becomes a number, while 007 would print as 7
        // and stays text.
        if (long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var whole) && whole.ToString(CultureInfo.InvariantCulture) == text) return whole;
        // Reached by what is no whole number or too large for one. 1.5 is converted; 1.50 stays
        // text. NaN would pass the text comparison, hence the test for finite numbers.
        if (double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number)
            && number.ToString(CultureInfo.InvariantCulture) == text) return number;
        return text;
    }
}
