using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>A preview picture of an art in its two sizes.</summary>
public class ArtPreviewDynamicData : OrvaneObject
{
    /// <summary>The developer console shows it.</summary>
    public const string ChosenResolutionKey = "CHOOSED_RESOLUTION_ARTS_DEBUG_KEY_2";

    private readonly string artID;
    private readonly PreviewType type;

    public ArtPreviewDynamicData(string artID, bool isTesting, PreviewType type, int bestResolutionForDevice)
    {
        (this.artID, this.type) = (artID, type);
        if (Preferences.GetInt(ChosenResolutionKey) != bestResolutionForDevice) Preferences.SetInt(ChosenResolutionKey, bestResolutionForDevice);
        Normal = new RemoteDataTexture(RemoteDataPaths.GetArtNormalPreviewPath(artID, isTesting, type, bestResolutionForDevice));
        Mini = new RemoteDataTexture(RemoteDataPaths.GetArtMiniPreviewPath(artID, isTesting, type, bestResolutionForDevice));
    }

    [LogEvent("Errors", "ArtsRemoteData", "FileNotExist", ["path"])]
    public OrvaneEventSource<string> OnFileNotExist { get; set; } = new();

    [AutoDispose] public RemoteDataTexture Normal { get; }
    [AutoDispose] public RemoteDataTexture Mini { get; }

    public bool IsNormalReady() => Normal.IsReady();

    public bool IsMiniReady() => Mini.IsReady();

    public bool AreMiniAndNormalReady() => IsMiniReady() && IsNormalReady();

    public Texture? GetPreviewTexture(TextureSize textureSize)
    {
        switch (textureSize)
        {
            case TextureSize.Normal: return GetNormalPreviewTexture();
            case TextureSize.Mini: return GetMiniPreviewTexture();
            default:
                OVL.Debug("Not available!");
                return null;
        }
    }

    /// <summary>An empty one when the picture is not on the device, none when it is corrupt.</summary>
    public Texture? GetNormalPreviewTexture() => GetTexture(Normal, "ArtPreview_Normal_Fallback");

    /// <inheritdoc cref="GetNormalPreviewTexture"/>
    public Texture? GetMiniPreviewTexture() => GetTexture(Mini, "ArtPreview_Mini_Fallback");

    public void TryDelete()
    {
        TryDelete(Normal, "normal");
        TryDelete(Mini, "mini");
    }

    private void TryDelete(RemoteDataTexture picture, string size)
    {
        if (!picture.IsReady()) return;

        picture.RemoveRemoteData();
        OVL.Debug($"ArtsRemoteData Removing old {size} preview. ArtID: {artID} Type: {type}");
    }

    private Texture? GetTexture(RemoteDataTexture picture, string fallbackName)
    {
        if (picture.IsReady()) return picture.GetData();

        OVL.Error("No texture available yet!");
        OnFileNotExist.Invoke(picture.GetPath());
        GetDependency<ICrashReporterLogger>().LogException($"ArtsRemoteData.GetPreviewTexture. File not exist. Path: {picture.GetPath()}");
        return new Texture(1, 1) { Name = fallbackName };
    }
}
