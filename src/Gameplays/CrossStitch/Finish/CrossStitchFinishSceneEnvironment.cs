namespace Orvane.Gameplays.CrossStitch;

/// <summary>Wall, shadows, light and glow of the finish. A scene without the light or a bloom goes without.</summary>
public sealed class CrossStitchFinishSceneEnvironment(
    FinishWall wall, PictureFrame frame, string directionalLightName, float lightStartIntensity, float lightEndIntensity) : OrvaneObject
{
    private Light? _directionalLight;
    private Bloom? _finishBloom;

    public void ResetToHidden()
    {
        SetWallReveal(0);
        SetShadowAlpha(0);
        SetFrameShadowStrength(0);
    }

    public void PrepareScene(Color backgroundMain, Color stainsColor, int width, float unit)
    {
        EnableFinishBloom();
        wall.Prepare(backgroundMain, stainsColor, unit);
        SetShadowScale(width);
        _directionalLight ??= Node.FindByName(directionalLightName)?.Get<Light>();
        wall.ShadowMaterial.SetFloat("_Daylight", _directionalLight is null ? 0 : lightEndIntensity);
        SetLightIntensity01(0);
        SetFrameShadowStrength(1);
    }

    public void SetWallReveal(float reveal) => wall.SetWallReveal(reveal);

    public void SetShadowAlpha(float alpha) => wall.SetShadowAlpha(alpha);

    public void SetShadowScale(int width) => wall.SetShadowScale(width);

    public void SetFrameShadowStrength(float strength) => frame.ShadowMaterial.SetFloat("_Strength", strength);

    public void SetLightIntensity01(float share)
    {
        if (_directionalLight != null) _directionalLight.Strength = float.Lerp(lightStartIntensity, lightEndIntensity, share);
    }

    /// <summary>Lets the brass gleam, on a device that can afford it.</summary>
    public void EnableFinishBloom()
    {
        using var quality = CreateUseCase<IDiamondQualityLevelInfo>();
        _finishBloom ??= Node.FindComponents<Bloom>(includeInactive: true).FirstOrDefault();
        if (_finishBloom is not null) _finishBloom.Enabled = Camera.Main!.IsHighRange = quality.GetQualityLevelValues().StartWithBloom;
    }

    protected override void OnDispose()
    {
        if (_finishBloom != null) _finishBloom.Enabled = false;
        base.OnDispose();
    }
}
