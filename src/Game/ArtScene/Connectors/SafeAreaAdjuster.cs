using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>Answered by each board gameplay: fits its camera to the free part of the screen.</summary>
public interface IAdjustBoardDimensionsUseCase : IDisposable
{
    void AdjustToRect(Camera camera, Rect rect);
}

public sealed class SafeAreaAdjuster(Camera camera) : OrvaneObject, ISafeAreaAdjuster
{
    public void AdjustToRect(SafeAreaInfo safeAreaInfo)
    {
        using var useCase = CreateUseCase<IAdjustBoardDimensionsUseCase>();
        useCase.AdjustToRect(camera, safeAreaInfo.Rect);
    }
}
