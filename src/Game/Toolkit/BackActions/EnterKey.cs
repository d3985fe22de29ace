using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Lets the Enter key press the one coloured button on its node, as long as nothing lies above that.</summary>
public sealed class EnterKey : Behaviour
{
    public static void PressAnswer(Node node)
    {
        var buttons = node.GetAllInChildren<Button>().FindAll(static button => button is { AnswersEnter: true, CanReact: true } && HitTest.Reaches(button.Node));
        if (buttons is [var only]) only.Click();
    }

    protected override void OnUpdate()
    {
        if (Input.WentDown(Key.Enter) && Node.GetInChildren<BackButtonSupport>() is not { IsHeldBack: true }) PressAnswer(Node);
    }
}
