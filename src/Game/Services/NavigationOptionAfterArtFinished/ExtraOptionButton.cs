using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Services;

/// <summary>The button of an option that a gameplay has added to the bar.</summary>
public sealed class ExtraOptionButton : OrvaneSceneObject
{
    private Action? onClick;

    public void Initialize(ExtraOptionDescriptor option, Action<string> onClicked)
    {
        onClick = () => onClicked(option.OptionId);
        Node.GetInChildren<LocalisedLabel>(includeInactive: true)!.Term = option.LocalizationKey;
        if (Assets.Load<Sprite>(option.IconResourceKey) is { } sprite) Node.Find("Content/Icon")!.Get<Image>()!.Sprite = sprite;
        else OVL.Warning($"ExtraOptionButton: icon sprite not found at Resources key '{option.IconResourceKey}'.");
    }

    public void OnButton() => onClick?.Invoke();
}
