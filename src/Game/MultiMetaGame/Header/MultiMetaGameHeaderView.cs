using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.MultiMetaGame;

/// <summary>The band of a level, as far as screens outside the journey colour it.</summary>
public interface IMultiMetaGameHeaderView
{
    void SetMultiMetaGameHeaderContent(string leftColor, string rightColor, string lotusColor);
    void SetMultiMetaGameHeaderContent(Color leftColor, Color rightColor, Color lotusColor);
}

/// <summary>The band in the colours of a level, with its badge before turning rays. The rays go on where the last band left them.</summary>
public sealed class MultiMetaGameHeaderView : OrvaneSceneObject, IMultiMetaGameHeaderView
{
    private const string BADGE_RAYS_ROTATION_KEY = "BadgeRaysRotation";

    // It moves the rim of the largest band by a pixel or so. In finer steps all that is around it was drawn anew in each frame.
    private const float DegreesAtOnce = 0.25f;

    [Field] private Color _leftColor;
    [Field] private Color _rightColor;
    [Field] private Color _lotosColor;
    [Field] private Image _lotosImage = null!;
    [Field] private Image _gradientImage = null!;
    [Field] private bool _enableBadgeElements = true;
    [Field] private Image? _badgeRaysImage;
    [Field] private Image? _badgeImage;
    [Field] private MultiMetaGameHeaderTitle? _headerTitleImage;
    [Field] private Image[] shinings = [];
    [Field] private float secondsPerTurn = 20;
    private PrefsValue<float> _badgeRaysRotation = null!;
    private Shader? _gradientShader;
    private Material? _gradientMaterial;
    private Tween? raysAnim;
    private Tween? twinkling;
    private bool _isShiningAnim;

    public void SetMultiMetaGameHeaderContent(string leftColor, string rightColor, string lotusColor) =>
        SetMultiMetaGameHeaderContent(Color.Parse(leftColor), Color.Parse(rightColor), Color.Parse(lotusColor));

    public void SetMultiMetaGameHeaderContent(Color leftColor, Color rightColor, Color lotusColor)
    {
        (_leftColor, _rightColor, _lotosColor) = (leftColor, rightColor, lotusColor);
        _lotosImage.Color = _lotosColor;
        _gradientShader ??= _gradientImage.SharedMaterial!.Shader;
        _gradientImage.SharedMaterial = _gradientMaterial ??= new Material(_gradientShader);
        _gradientMaterial.SetColor("_Color", _leftColor);
        _gradientMaterial.SetColor("_Color2", _rightColor);
    }

    public void SetMultiMetaGameHeaderContent(MultiMetaGameSources look)
    {
        if (_headerTitleImage != null) _headerTitleImage.SetTitleColor(look.TextColor);
        SetBadgeImage(look.ActiveImage);
        SetMultiMetaGameHeaderContent(look.LeftBackgroundGradient, look.RightBackgroundGradient, look.RightLotusGradient);
    }

    public void SetBadgeImage(Sprite? badge)
    {
        if (_badgeImage != null) _badgeImage.Sprite = badge;
    }

    protected override void OnWake()
    {
        base.OnWake();
        _badgeRaysRotation = new PrefsValue<float>(BADGE_RAYS_ROTATION_KEY, Chance.Shared.Range(0, 360));
        if (_badgeRaysImage == null) OVL.Warning($"{Name} - [{this}] -Badge rays image is not set");
    }

    protected override void OnEnabled()
    {
        if (_enableBadgeElements && _badgeRaysImage != null)
        {
            var (rays, start) = (_badgeRaysImage.Node, _badgeRaysRotation.Value);
            raysAnim = Tween.To(() => 0f, degrees => rays.LocalAngles = new Vector3(0, 0, start - MathF.Round(degrees / DegreesAtOnce) * DegreesAtOnce), 360, secondsPerTurn)
                .Ease(Easing.Linear).Loop(-1).For(rays);
        }

        _isShiningAnim = shinings.Length > 0;
        if (_isShiningAnim && twinkling is null or { IsKilled: true }) twinkling = Sparkles.Twinkle(shinings, Node, () => _isShiningAnim);
    }

    protected override void OnDisabled()
    {
        _isShiningAnim = false;
        if (raysAnim is null) return;

        raysAnim.Kill();
        raysAnim = null;
        if (_badgeRaysImage != null) _badgeRaysRotation.Value = _badgeRaysImage.Node.LocalAngles.Z;
    }

    protected override void OnDispose()
    {
        if (_gradientMaterial != null) Destroy(_gradientMaterial);
        base.OnDispose();
    }
}

/// <summary>The title of a band, above a dark copy that lifts it from the rays.</summary>
public sealed class MultiMetaGameHeaderTitle : OrvaneSceneObject
{
    /// <summary>A term.</summary>
    [Field] private string _title = "";
    [Field] private Color _textColor = Color.White;
    [Field] private Text _titleText = null!;
    [Field] private Text _titleStrokeText = null!;

    public void SetTitleColor(Color color) => _titleText.Color = _textColor = color;

    protected override void OnWake()
    {
        base.OnWake();
        _titleText.Get<LocalisedLabel>()!.Term = _titleStrokeText.Get<LocalisedLabel>()!.Term = _title;
        SetTitleColor(_textColor);
    }
}
