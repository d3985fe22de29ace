namespace Orvane.Toolkit;

/// <summary>Fades from the alpha that the image has when it begins.</summary>
public sealed class FadeOutImageWithStartAlpha : FadeOutImage
{
    private float startAlpha;

    public new void StartAnimation(Action? onFinished)
    {
        startAlpha = image.Alpha;
        base.StartAnimation(onFinished);
    }

    protected override void UpdateAnimation(float value) => image.SetAlpha(startAlpha * value);
}
