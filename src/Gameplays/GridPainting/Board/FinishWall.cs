namespace Orvane.Gameplays.GridPainting;

/// <summary>The wall of a finish, and the shadow that the room casts on it.</summary>
public sealed class FinishWall(MeshRenderer wall, MeshRenderer shadow)
{
    private const float baseReferenceAspectRatio = 0.5625f;
    private const float shadowPictureWidthScaleFactor = 0.35f;
    private const float shadowScreenAspectRatioZScaleFactor = 0.6f;
    private const float referencePictureWidth = 119;

    /// <summary>In units of the room: more than any screen shows.</summary>
    private const float Side = 1200;

    public Material WallMaterial => wall.Material!;
    public Material ShadowMaterial => shadow.Material!;

    /// <summary>Puts both up, as yet unseen.</summary>
    public void Prepare(Color backgroundMain, Color stainsColor, float unit)
    {
        foreach (var part in new[] { wall, shadow })
        {
            part.Lay(BoardNodes.Centered(new Vector2(Side * unit)), BoardNodes.Centered(new Vector2(Side)));
            part.Node.SetActive(true);
        }
        WallMaterial.SetColor("_Color", backgroundMain);
        WallMaterial.SetColor("_Stains_Color", stainsColor);
        WallMaterial.SetFloat("_Unit", unit);
        SetWallReveal(0);
        SetShadowAlpha(0);
    }

    public void SetWallReveal(float reveal) => WallMaterial.SetFloat("_Reveal", reveal);

    public void SetShadowAlpha(float alpha) => ShadowMaterial.SetFloat("_Alpha", alpha);

    /// <summary>Wider for a wider picture, shorter on a wider screen; it multiplies the scale that the shadow has.</summary>
    public void SetShadowScale(int width)
    {
        var across = width == 0 ? 1 : 1 + shadowPictureWidthScaleFactor * (width - referencePictureWidth) / referencePictureWidth;
        var aspect = Screen.Width == 0 || Screen.Height == 0 ? baseReferenceAspectRatio : Screen.Width / (float)Screen.Height;
        var along = 1 + shadowScreenAspectRatioZScaleFactor * (baseReferenceAspectRatio / aspect - 1);
        shadow.Node.LocalScale *= Math.Max(across, 0.001f) * new Vector3(1, 1, Math.Max(along, 0.001f));
    }
}
