using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Follows a curve once.</summary>
public abstract class FadeAnimation : OrvaneSceneObject
{
    [Field] private Curve fadeCurve = Curve.Linear();
    [Field] private float duration = 0.3f;

    /// <param name="onFinished">Called at the end, whatever ends it.</param>
    public void StartAnimation(Action? onFinished) => Async.Run(async () =>
    {
        try
        {
            for (var time = 0f; time < 1; time += GameTime.Delta / duration)
            {
                UpdateAnimation(fadeCurve.Evaluate(time));
                await Async.DelayFrame();
            }

            UpdateAnimation(fadeCurve.Evaluate(1));
        }
        finally
        {
            onFinished?.Invoke();
        }
    });

    protected abstract void UpdateAnimation(float value);
}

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

public sealed class CanvasGroupFadeAnimation : FadeAnimation
{
    [Field] private Group canvasGroup = null!;

    protected override void UpdateAnimation(float value) => canvasGroup.Alpha = value;
}

public class FadeOutImage : FadeAnimation
{
    [Field] protected Image image = null!;

    protected override void UpdateAnimation(float value) => image.SetAlpha(value);
}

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
