using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Gives a graphic an alpha of the theme, such as the veil over pictures in the dark.</summary>
public sealed class ThemeColorGraphicAlphaOnlyChanger : OrvaneSceneObject
{
    [Field] private FloatType floatType;
    [Inject] private readonly IThemesManager _themesManager = null!;
    private Graphic _graphic = null!;

    protected override void OnWake()
    {
        base.OnWake();
        _graphic = Get<Graphic>()!;
    }

    protected override void OnEnabled() => _themesManager.RegisterForFloatChange(SetAlpha, floatType);

    protected override void OnDisabled() => _themesManager.RemoveFromFloatChange(SetAlpha);

    private void SetAlpha(float alpha) => _graphic.Alpha = alpha;
}
