using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>Lies over a finished picture and keeps it whole and still, until the player clicks or has looked at it in peace.</summary>
public sealed class LastLook : OrvaneSceneObject, IPointerClick
{
    private const float CalmSeconds = 6;

    // Who paints quickly clicks on after the last stroke.
    private const float SecondsWithoutInput = 0.7f;

    [Field] private Graphic cover = null!;
    private AsyncTrigger clicked = new();
    private double since;

    public Task Wait()
    {
        (clicked, since, cover.TakesInput) = (new AsyncTrigger(), GameTime.Now, true);
        return Async.WaitForAny(Async.WaitFor(clicked), Async.Delay(CalmSeconds));
    }

    public void OnPointerClick(Press press)
    {
        if (GameTime.Now - since >= SecondsWithoutInput) clicked.Invoke();
    }
}
