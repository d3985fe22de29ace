using Orvane.Framework.Configuration.Configs;

namespace Orvane.Framework.BackActions.Config;

/// <param name="ExitWarningOnNoActionsEnabled">Going back with nothing left to close asks before it leaves the application.</param>
public readonly record struct BackButtonConfig(bool EnableNativeBackInGameplay, bool ExitWarningOnNoActionsEnabled) : IConfig;
