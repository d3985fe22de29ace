using Orvane.Engine;

namespace Orvane.Services;

/// <summary>Knows the current activity, which every native plug-in is given.</summary>
public class CommonHelper_Android : SingletonInOrl<CommonHelper_Android>
{
    /// <summary>The class that stands for the running application on the native side.</summary>
    public const string PlayerClass = "com.orvanedale.engine.Player";

    private NativeObject? _context;

    public NativeObject Context
    {
        get
        {
            if (_context is not null) return _context;

            using var player = BridgeHelper_Android.CreateBridgeJavaClass(PlayerClass);
            return _context = player.Get<NativeObject>("currentActivity");
        }
    }
}

public static class BridgeHelper_Android
{
    public static NativeObject CreateBridgeJavaClass(string className) => NativeBridge.Class(className);
}
