using Orvane.Engine;

namespace Orvane.UI;

public interface IOpenable
{
    bool IsOpened();
}

public interface IScreen
{
    void BeforeOpened(TransitionReason reason);
    void OnOpened(TransitionReason reason);
    void BeforeClosed(TransitionReason reason);
    void OnClosed(TransitionReason reason);
    void Reactivate(TransitionReason reason);
}

/// <summary>A tab or a list of the menu: its node is active from before it opens until it has closed.</summary>
public class UIScreen : OrvaneSceneObject, IScreen, IOpenable
{
    private bool isOpened;

    public virtual bool IsOpened() => isOpened;

    public virtual void BeforeOpened(TransitionReason reason) => Node.SetActive(true);

    public virtual void OnOpened(TransitionReason reason)
    {
        Node.SetActive(true);
        isOpened = true;
    }

    public virtual void BeforeClosed(TransitionReason reason) { }

    public virtual void OnClosed(TransitionReason reason)
    {
        Node.SetActive(false);
        isOpened = false;
    }

    public virtual void Reactivate(TransitionReason reason) { }
}
