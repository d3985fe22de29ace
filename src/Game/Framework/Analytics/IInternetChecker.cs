namespace Orvane.Framework.Analytics;

/// <summary>Checks again and again whether the device reaches the network.</summary>
public interface IInternetChecker;
