using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

public interface INextItemPopupView : ISectionsSpawnHolder
{
    void Init();
    void CloseView();

    /// <summary>A picture where an offer would stand.</summary>
    void ShowEmptySpace();

    /// <summary>Until the player presses the close button, or the popup goes in another way.</summary>
    Task WaitForClose();
}

/// <summary>The sheet that holds the next art and the offer of a sister game.</summary>
[AutoRegisterPopupView(nameof(PopupType.NextGamePopup))]
public sealed class NextItemPopupView : UIPopupView, INextItemPopupView
{
    [Field] private Node _emptySpaceObject = null!;
    [Field] private Button _closeButton = null!;
    [Field("sectionHolder")] private Node _SectionHolder = null!;
    private readonly TaskCompletionSource closed = new();

    public Node SpawnHolder => _SectionHolder;

    public void Init()
    {
        Node.SetActive(true);
        _emptySpaceObject.SetActive(false);
        _closeButton.Clicked.AddListener(() => closed.TrySetResult());
    }

    public void CloseView() => UIPopup.ClosePopup();

    public void ShowEmptySpace() => _emptySpaceObject.SetActive(true);

    public Task WaitForClose() => closed.Task;

    protected override void OnDispose()
    {
        base.OnDispose();
        closed.TrySetResult();
    }
}
