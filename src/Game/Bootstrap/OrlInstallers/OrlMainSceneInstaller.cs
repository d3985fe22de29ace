using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Bootstrap;

/// <summary>Lets everybody find what the menu shares.</summary>
public class OrlMainSceneInstaller : OrlInstaller
{
    [Field] private Canvas activeCanvas = null!;

    protected override void InstallBindings()
    {
        BindSpecificClass(activeCanvas);
        // StackedBackButton and ArtTilePool, once there are any.
    }
}
