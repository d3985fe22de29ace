namespace Orvane.Toolkit;

/// <param name="ExitWarningOnNoActionsEnabled">Going back with nothing left to close asks before it leaves the application.</param>
public readonly record struct BackButtonConfig(bool EnableNativeBackInGameplay, bool ExitWarningOnNoActionsEnabled) : IConfig;
