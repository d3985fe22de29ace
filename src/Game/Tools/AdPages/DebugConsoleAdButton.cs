using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Tools;

/// <summary>The switch of one ad provider.</summary>
public sealed class DebugConsoleAdButton : OrvaneSceneObject
{
    [Field] private Text text = null!;
    [Field] private Image buttonImage = null!;

    private Action<AdProviderType, bool>? onStateChanged;
    private AdProviderType provider;
    private bool enable;

    public void Initialize(AdProviderType type, bool isOn, Action<AdProviderType, bool> changed)
    {
        (provider, enable) = (type, isOn);
        onStateChanged += changed;
        text.Content = provider.ToString();
        buttonImage.Color = ConsoleColors.Of(enable);
    }

    public void OnStateChangeButton()
    {
        enable = !enable;
        buttonImage.Color = ConsoleColors.Of(enable);
        onStateChanged?.Invoke(provider, enable);
    }

    protected override void OnDispose()
    {
        onStateChanged = null;
        base.OnDispose();
    }
}
