using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The application's side of a native plug-in: makes its object, calls it by name and hears from it.</summary>
public abstract class NativeObject_Bridge_Android : NativeCallbackReceiver
{
    private NativeObject? javaObject;
    private bool disposed;

    public override void Dispose()
    {
        if (disposed) return;

        if (javaObject is not null)
        {
            DisposeObjectOnNativeSide();
            javaObject.Dispose();
            javaObject = null;
        }

        base.Dispose();
        disposed = true;
    }

    protected void CreateNativeObject(NativeObject javaClass, string factoryName, params object?[] arguments) =>
        javaObject = javaClass.CallForObject(factoryName, arguments);

    protected void CallNativeMethod(string methodName, params object?[] arguments) =>
        JavaObject(methodName).Call(methodName, arguments);

    protected T CallNativeMethod<T>(string methodName, params object?[] arguments) =>
        JavaObject(methodName).Call<T>(methodName, arguments);

    protected abstract void DisposeObjectOnNativeSide();

    private NativeObject JavaObject(string methodName) => javaObject ??
        throw new InvalidOperationException($"{GetType().Name} has no native object to call '{methodName}' on.");
}
