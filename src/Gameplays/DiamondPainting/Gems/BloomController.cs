namespace Orvane.Gameplays.DiamondPainting;

/// <summary>Spares a hot or slow device the glow of the gems.</summary>
public sealed class BloomController(Bloom bloom)
{
    private readonly StrainWatch strain = new(tooHot: 40, cooldown: 3);

    public void AdaptiveBloomEffectSwitch(float temperature, float fps)
    {
        if (!strain.WasSwitchedLately && strain.IsStrained(temperature, fps) is { } isStrained) Switch(!isStrained);
    }

    public void DisableBloom() => Switch(false);

    private void Switch(bool isOn)
    {
        if (bloom.Enabled == isOn) return;
        bloom.Enabled = isOn;
        strain.SetupCooldown();
    }
}
