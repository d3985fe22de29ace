using Orvane.Engine;

namespace Orvane.Configuration;

/// <summary>How far the social tab is pulled to refresh it, and the fun facts that are told meanwhile.</summary>
public sealed class PullToRefreshDB : DataAsset
{
    [Field("funFactKeyPrefix")] public string KeyPrefix { get; private set; } = "SocialTab/FUN_FACT_";
    [Field("maxFunFactKeyCount")] public int MaxKeyCount { get; private set; } = 100;
    [Field] public float PullActivationThreshold { get; private set; } = 350;
    [Field] public float PullMaxThreshold { get; private set; } = 400;

    /// <summary>Seconds.</summary>
    [Field] public float MinimumIndicatorDisplayTime { get; private set; } = 0.5f;
}
