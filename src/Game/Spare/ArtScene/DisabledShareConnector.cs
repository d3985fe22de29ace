using Orvane.Engine.Drawing;

namespace Orvane.ArtScene;

/// <summary>For a gameplay whose pictures cannot be shared.</summary>
public sealed class DisabledShareConnector : IShareController
{
    public bool IsSupported => false;

    public Texture RenderSharePreview(Resolution resolution) => throw new NotImplementedException();
    public void Share(Texture texture) => throw new NotImplementedException();
}
