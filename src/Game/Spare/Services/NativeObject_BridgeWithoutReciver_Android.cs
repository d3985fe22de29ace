/*
 * Holds the Java object that a subclass makes with CreateNativeObject and uses through
 * CallNativeMethod. A call before the creation or after Dispose throws, since there is no object
 * then. Dispose works once, and a repeated call returns at once.
 */
using Orvane.Engine;

namespace Orvane.Services;

/// <summary>A bridge to a plug-in that never calls back.</summary>
public abstract class NativeObject_BridgeWithoutReciver_Android : IDisposable
{
    private NativeObject? javaObject;
    private bool disposed;

    public virtual void Dispose()
    {
        if (disposed) return;

        // The native side goes first: the subclass's clean-up may call CallNativeMethod, which
        // needs javaObject still set and alive.
        if (javaObject is not null) DisposeObjectOnNativeSide();
        javaObject?.Dispose();
        (javaObject, disposed) = (null, true);
    }

    protected void CreateNativeObject(NativeObject javaClass, string factoryName, params object?[] arguments) =>
        javaObject = javaClass.CallForObject(factoryName, arguments);

    protected void CallNativeMethod(string methodName, params object?[] arguments) => CallNativeMethod<object?>(methodName, arguments);

    protected T CallNativeMethod<T>(string methodName, params object?[] arguments) => javaObject is null
        ? throw new InvalidOperationException($"{GetType().Name} has no native object to call '{methodName}' on.")
        : javaObject.Call<T>(methodName, arguments);

    protected abstract void DisposeObjectOnNativeSide();
}
