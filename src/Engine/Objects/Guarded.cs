namespace Orvane.Engine;

/// <summary>Runs application code from inside the frame loop: a failure is logged and the loop goes on.</summary>
internal static class Guarded
{
    public static void Run<T>(T target, Action<T> callback)
    {
        try
        {
            callback(target);
        }
        catch (Exception exception)
        {
            Log.Failure(exception, target as EngineObject);
        }
    }
}
