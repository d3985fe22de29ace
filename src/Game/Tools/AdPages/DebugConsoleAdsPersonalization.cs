using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Tools;

/// <summary>Shows what is known of the player's consent.</summary>
public sealed class DebugConsoleAdsPersonalization : OrvaneSceneObject
{
    [Field] private Text infoSummary = null!;

    protected override void OnUpdate() => infoSummary.Content = GetDependency<IAdsPersonalizationService>().GetDebugInfoSummaryAsJson();
}
