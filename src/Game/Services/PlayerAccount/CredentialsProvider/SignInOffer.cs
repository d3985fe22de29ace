namespace Orvane.Services;

/// <summary>Which account stands beside the social one.</summary>
public enum PlatformAccount
{
    /// <summary>That of the platform that the program says it runs on.</summary>
    Usual,
    Apple,
    None,
}

/// <summary>Lets the command line show the ways to sign in that other phones have.</summary>
public static class SignInOffer
{
    public static PlatformAccount Account { get; set; }
}
