namespace Orvane.Services;

public interface INativeCallbackReceiver
{
    void OnCallbackArrived(NativeCallbackMessage message);
}

/// <summary>Receives the messages that carry its guid, until it is disposed.</summary>
public abstract class NativeCallbackReceiver : INativeCallbackReceiver, IDisposable
{
    protected readonly string guid;

    protected NativeCallbackReceiver() => guid = NativeCallbacksProvider.Instance!.RegisterReceiver(this);

    public virtual void Dispose()
    {
        // Asking for a provider that is gone would make a new one.
        if (NativeCallbacksProvider.IsAlive) NativeCallbacksProvider.Instance!.UnregisterReceiver(guid);
    }

    void INativeCallbackReceiver.OnCallbackArrived(NativeCallbackMessage message) => OnCallbackArrived(message);

    protected abstract void OnCallbackArrived(NativeCallbackMessage message);
}
