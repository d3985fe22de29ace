namespace Orvane.Services;

/// <summary>
/// Hands the messages of native plug-ins to the bridges that they are for. The native side knows it by the name of its node.
/// </summary>
public class NativeCallbacksProvider : Singleton<NativeCallbacksProvider>
{
    private const string GAME_OBJECT_NAME = "NativeCallbacksProvider";

    private readonly Dictionary<string, INativeCallbackReceiver> receivers = [];

    public new void Initialize()
    {
        if (Node.Name == GAME_OBJECT_NAME) return;

        OVL.Error($"NativeCallbacksProvider. The node is called '{Node.Name}' and not '{GAME_OBJECT_NAME}'.");
        Node.Name = GAME_OBJECT_NAME;
    }

    /// <returns>The guid under which messages reach the receiver.</returns>
    public string RegisterReceiver(INativeCallbackReceiver receiver)
    {
        var guid = Guid.NewGuid().ToString();
        receivers.Add(guid, receiver);
        return guid;
    }

    public void UnregisterReceiver(string guid) => receivers.Remove(guid);

    public void OnCallbackArrived(string message)
    {
        var callback = new NativeCallbackMessage(message);
        if (receivers.TryGetValue(callback.Guid, out var receiver)) receiver.OnCallbackArrived(callback);
        else OVL.Warning($"Can't find receiver for native callback. Callback GUID: {callback.Guid} NAME: {callback.CallbackName}");
    }
}
