namespace Orvane.Services;

/// <summary>What <see cref="NativeObject_Bridge_Android"/> is on Android. Elsewhere the native functions are absent.</summary>
public abstract class NativeObject_Bridge_iOS : NativeCallbackReceiver
{
    private bool disposed;

    protected nint nativeObjectPointer { get; set; }

    public void SetNativeObjectPointer(nint pointer) => nativeObjectPointer = pointer;

    public override void Dispose()
    {
        if (disposed) return;

        if (nativeObjectPointer != 0)
        {
            DisposeObjectOnNativeSide();
            nativeObjectPointer = 0;
        }

        base.Dispose();
        disposed = true;
    }

    protected abstract void DisposeObjectOnNativeSide();
}
