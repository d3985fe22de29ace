namespace Orvane.Gameplays.DiamondPainting;

/// <summary>The glow of the gems.</summary>
public interface IBloomComponent : IDisposable
{
    IBloomController BloomController { get; }
}

public interface IBloomController
{
    /// <summary>Spares a hot or slow device the glow, and gives it back when that is over.</summary>
    void AdaptiveBloomEffectSwitch(float temperature, float fps);

    void DisableBloom();
}

public interface IBloomView
{
    Bloom? Volume { get; }
}

public sealed class BloomView : OrvaneSceneObject, IBloomView
{
    [Field] public Bloom? Volume { get; set; }
}

[AutoRegisterComponent]
public sealed class BloomComponent : OrvaneComponent, IBloomComponent
{
    [Inject] private readonly IGameResources _gameResources = null!;

    public BloomComponent() => BloomController = new BloomController(_gameResources.Spawn<BloomView>("BloomView"));

    [AutoDispose] public IBloomController BloomController { get; }
}

public sealed class BloomController(IBloomView bloomView) : OrvaneObject, IBloomController
{
    private const float DISABLE_TEMPERATURE_THRESHOLD = 40;
    private const float ENABLE_TEMPERATURE_THRESHOLD = 38;
    private const double COOLDOWN_FOR_SWITCHES = 3000;

    // The frame rate is a mean of more than five seconds, so one stutter can be seen in two of them.
    private const double PatienceSeconds = 12;

    private readonly StrainWatch strain = new(PatienceSeconds, DISABLE_TEMPERATURE_THRESHOLD, ENABLE_TEMPERATURE_THRESHOLD, COOLDOWN_FOR_SWITCHES);
    private bool _wasDisabled;
    private bool _wasActiveBeforeDisabling;

    public void AdaptiveBloomEffectSwitch(float temperature, float fps)
    {
        if (strain.WasSwitchedLately || strain.IsStrained(temperature, fps) is not { } isStrained) return;
        if (isStrained) DisableBloom();
        else RecoverBloom();
    }

    public void DisableBloom()
    {
        if (_wasDisabled || bloomView.Volume is not { } bloom) return;
        (_wasActiveBeforeDisabling, bloom.Enabled, _wasDisabled) = (bloom.Enabled, false, true);
        strain.SetupCooldown();
    }

    public void RecoverBloom()
    {
        if (!_wasDisabled || bloomView.Volume is not { } bloom) return;
        (bloom.Enabled, _wasDisabled) = (_wasActiveBeforeDisabling, false);
        strain.SetupCooldown();
    }
}
