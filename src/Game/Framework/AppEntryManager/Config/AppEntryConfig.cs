/*
 * Immutable setting with one switch for splash screen entry management, false by default.
 */
using Orvane.Framework.Configuration.Configs;

namespace Orvane.Pelmora.Framework.AppEntryManager.Config;

public readonly record struct AppEntryConfig(bool IsSplashScreenEntryManagementEnabled) : IConfig;
