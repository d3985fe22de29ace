/*
 * Carries the result of a token fetch from a native callback to the game. The bridge checks the
 * callback and turns its parameters into a result, and the adapter's own action, linked to the
 * bridge's in Initialize, passes it on. Dispose undoes the link before it lets the bridge go.
 */
namespace Orvane.Services;

/// <summary>Its native functions are absent from this build, so it only listens.</summary>
public sealed class Commons_Adapter_iOS : ICommonsInternal, ICommons_iOS
{
    private Commons_Bridge_iOS? bridge;

    public MutableAction<UserTokenFetchResult> OnFetchUserTokenEnded { get; set; } = new();

    public void Initialize(bool areDebugLogsEnabled)
    {
        bridge = new Commons_Bridge_iOS();
        // What the property holds now is linked, so assigning another action later does not move
        // the link.
        bridge.OnFetchUserTokenEnded.Add(OnFetchUserTokenEnded);
    }

    public void OpenAppSettings() { }

    public void FetchUserToken() { }

    public void Dispose()
    {
        bridge?.OnFetchUserTokenEnded.Remove(OnFetchUserTokenEnded);
        bridge?.Dispose();
        bridge = null;
    }
}

public sealed class Commons_Bridge_iOS : NativeObject_Bridge_iOS
{
    public MutableAction<UserTokenFetchResult> OnFetchUserTokenEnded { get; } = new();

    protected override void DisposeObjectOnNativeSide() { }

    protected override void OnCallbackArrived(NativeCallbackMessage message)
    {
        // The name must match to the last colon, or the callback is logged as unrecognized.
        if (message.CallbackName != "onUserCloudTokenFetchEnded:fetchedToken:errorMessage:")
        {
            CommonHelper.TryLog(LogType.Error, "Commons_Bridge_iOS. OnCallbackArrived. Unrecognized callback! Callback name: " + message.CallbackName);
        }
        else if (message.TryGetParameter("success", out _) && message.TryGetParameter("userToken", out var token)
            && message.TryGetParameter("errorMessage", out var error))
        {
            // The check above only asks whether "success" is there; its value is read here as a
            // boolean.
            OnFetchUserTokenEnded.Invoke(new UserTokenFetchResult(message.Parameters!["success"].AsBool, token, error));
        }
        else
        {
            // Taken out before the parameters are printed, as the token would otherwise reach the
            // log.
            message.Parameters?.Remove("userToken");
            CommonHelper.TryLog(
                LogType.Error, "Commons_Bridge_iOS. OnCallbackArrived. Unrecognized parameters. Parameters:" + message.Parameters?.ToIndentedString());
        }
    }
}
