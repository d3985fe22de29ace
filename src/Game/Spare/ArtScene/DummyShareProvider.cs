using Orvane.Engine.Drawing;

namespace Orvane.ArtScene;

public sealed class DummyShareProvider : IShareController
{
    public bool IsSupported => false;

    public Texture RenderSharePreview(Resolution resolution) => new(64, 64) { Name = "Dummy_SharePreview" };
    public void Share(Texture texture) => OVL.Debug("share called");
}
