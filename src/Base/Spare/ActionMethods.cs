namespace Orvane.Commons;

public static class ActionMethods
{
    public static void SafeInvoke(this Action? action) => action?.Invoke();
}
