namespace Orvane.Services;

/// <summary>Which rules of privacy hold where the player is.</summary>
public enum ConsentFlowUserGeography
{
    Unknown = 0,
    Gdpr = 1,
    Other = 2,
}
