using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Lets a picture and the tag of its day appear.</summary>
public sealed class FadeInArtAnimation : FadeAnimation
{
    [Field] private RawImage art = null!;
    [Field] private Node dayTagHolder = null!;
    [Field] private Image dayTagBgImage = null!;
    [Field] private Text dayText = null!;

    /// <summary>To be called before the fade.</summary>
    public void InitAnimation()
    {
        art.Node.SetActive(true);
        dayTagHolder.SetActive(true);
    }

    protected override void UpdateAnimation(float value)
    {
        dayTagBgImage.SetAlpha(value);
        dayText.Alpha = value;
        art.Material!.SetFloat("_Alpha", value);
    }
}
