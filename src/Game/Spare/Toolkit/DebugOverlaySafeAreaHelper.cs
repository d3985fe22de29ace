/*
 * Gives SafeAreaHelper a second type name and changes nothing in it.
 */
namespace Orvane.Toolkit;

public sealed class DebugOverlaySafeAreaHelper : SafeAreaHelper;
