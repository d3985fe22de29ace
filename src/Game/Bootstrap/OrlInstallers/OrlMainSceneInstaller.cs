using Orvane.ArtScene;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.Bootstrap;

/// <summary>Lets everybody find what the menu shares.</summary>
public class OrlMainSceneInstaller : OrlInstaller
{
    [Field] private Canvas activeCanvas = null!;
    [Field] private StackedBackButton stackedBackButton = null!;
    [Field] private ArtTilePool artTilePool = null!;

    protected override void InstallBindings()
    {
        BindSpecificClass(activeCanvas);
        BindSpecificClass(stackedBackButton);
        BindSpecificClass(artTilePool);
    }
}
