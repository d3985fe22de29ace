using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>A line at the foot of the console that comes and goes.</summary>
public sealed class ToastMessageController : OrvaneSceneObject
{
    [Field] private Animator animator = null!;
    [Field] private Text toastMessage = null!;

    public void PlayToastAnimation(string message)
    {
        toastMessage.Content = message;
        animator.Play("DisplayAnimation");
    }
}
