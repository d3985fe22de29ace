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

    // A tenth of a radian either way fills the byte.
    private const float MostRadians = 0.1f;

    public Texture CreateTemporaryMaskTexture(Texture progressMask)
    {
        var mask = new Texture(progressMask.Width, progressMask.Height) { Name = "Diamond_Preview_TempMask", Filter = Filter.Point };
        mask.Fill(new Color(0.5f, 0.5f, 0.5f, 0));
        for (var x = 0; x < mask.Width; x++)
            for (var y = 0; y < mask.Height; y++)
                if (progressMask.GetPixel(x, y).R == 0)
                    mask.SetPixel(x, y, new Color(RandomTilt(), RandomTilt(), RandomTilt(), Random.Shared.Next(2) == 0 ? 0.5f : 1));
        mask.Upload();
        return mask;
    }

    private static float RandomTilt()
    {
        var radians = float.DegreesToRadians((Random.Shared.NextSingle() * 2 - 1) * MostDegrees);
        return MathF.Pow((radians + MostRadians) / (2 * MostRadians), 1 / 2.2f);
    }
}
