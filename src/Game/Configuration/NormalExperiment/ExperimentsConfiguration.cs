namespace Orvane.Configuration;

/// <summary>The makers' shares of the normal experiments, or those that were right when the build was made.</summary>
public sealed class ExperimentsConfiguration(
    IRemoteValuesProvider remoteValues,
    IGameplayTypeProvider gameplayType,
    IConfiguratorEventsListener listener,
    PlatformRecognitionProvider platform) : IExperimentsConfiguration
{
    private const string Key = "ExperimentsWeights";

    private bool isFallbackValue;

    public string GetExperimentsWeights()
    {
        try
        {
            var weights = remoteValues.GetString(Key);
            OVL.Debug($"Experiments weights: {weights}");
            isFallbackValue = false;
            return weights;
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            var weights = GetBuiltInWeights();
            listener.OnDefaultValuesUsed(Key);
            isFallbackValue = true;
            return weights;
        }
    }

    public bool CheckConfigResolveAsExpected() => !isFallbackValue;

    private string GetBuiltInWeights()
    {
        var isApple = platform.IsIOSMobile;
        if (!isApple && !platform.IsAndroidMobile && !platform.IsEditor)
            throw new PlatformNotSupportedException("There are no experiments for this platform.");

        return gameplayType.GameplayType switch
        {
            GameplayType.Coloring => isApple ? "70-100" : "69-100",
            GameplayType.Dummy => throw new UnsupportedGameplayType(GameplayType.Dummy),
            _ => isApple ? "3-100" : "4-100",
        };
    }
}
