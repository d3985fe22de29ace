using Orvane.Engine;

namespace Orvane.Desktop.Showcase;

/// <summary>Keeps the figure of its node in motion.</summary>
internal sealed class Waver : Behaviour
{
    protected override void OnStart() => Get<Skeleton>()!.Add("open", isLooped: true);
}
