using Orvane.Engine.Drawing;

namespace Orvane.Gameplays;

public interface IDiamondProgressTextureToolUseCase : IDisposable
{
    /// <summary>Tilts each diamond that is laid a little, so that they do not all shine alike.</summary>
    /// <param name="progressMask">Red is 0 where a diamond is laid.</param>
    Texture CreateTemporaryMaskTexture(Texture progressMask);
}

/// <inheritdoc cref="IDiamondProgressTextureToolUseCase"/>
[AutoRegisterUseCase]
public class DiamondProgressTextureToolUseCase : OrvaneUseCase, IDiamondProgressTextureToolUseCase
{
    private const float MostDegrees = 3;


    public Texture CreateTemporaryMaskTexture(Texture progressMask)
    {
        var mask = new Texture(progressMask.Width, progressMask.Height) { Name = "Diamond_Preview_TempMask", Filter = Filter.Point };
        mask.Fill(GemTilt.Empty);
        for (var x = 0; x < mask.Width; x++)
            for (var y = 0; y < mask.Height; y++)
                if (progressMask.GetPixel(x, y).R == 0)
                    mask.SetPixel(x, y, GemTilt.CalculateColorForRotationAndType(
                    new(RandomTilt(), RandomTilt(), RandomTilt()), (ElementType)Random.Shared.Next(2)));
        mask.Upload();
        return mask;
    }

    private static float RandomTilt() => (Random.Shared.NextSingle() * 2 - 1) * MostDegrees;
}
