/*
 * Immutable setting that switches splash screen entry management, off by default.
 */
using Orvane.Configuration;

namespace Orvane.Framework;

public readonly record struct AppEntryConfig(bool IsSplashScreenEntryManagementEnabled) : IConfig;
