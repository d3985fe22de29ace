using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>Loads pictures of any kind, for those who can wait for them.</summary>
public sealed class SyncTextureLoader : SyncLoader
{
    protected override Texture CreateTexture() => new(2, 2, mipmaps: true) { Name = "SyncLoader_Texture" };

    protected override string ExplainMissing(string filePath)
    {
        OVL.Error("There is no file at path: " + filePath);
        return "";
    }
}
