namespace Orvane.Framework;

public enum SignInSource
{
    Icon = 0,
    Auto = 1,
}

/// <summary>Offers the player to sign in.</summary>
public interface ICloudLoginRunner : IDisposable
{
    Task Run(SignInSource source);
}
