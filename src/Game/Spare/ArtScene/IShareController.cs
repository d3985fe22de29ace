using Orvane.Engine.Drawing;

namespace Orvane.ArtScene;

/// <summary>Shares the finished picture.</summary>
public interface IShareController
{
    bool IsSupported { get; }

    Texture RenderSharePreview(Resolution resolution);
    void Share(Texture texture);
}
