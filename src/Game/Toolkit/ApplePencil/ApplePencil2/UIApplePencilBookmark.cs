using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>A page of the stylus popups.</summary>
public sealed class UIApplePencilBookmark : UIBookmarkElement<ApplePencilPopupBookmarkType>
{
    [Field] private List<Node> objectsToDeactivate = [];
    [Field] private Group[] canvasGroups = [];
    [Field] private Node holder = null!;

    /// <summary>Whether the page stands for a choice.</summary>
    [Field] private bool useDoubleTapCustomAction;

    [Field] private DoubleTapCustomAction doubleTapCustomAction;

    /// <summary>The choice that the page stands for, if it is one.</summary>
    public DoubleTapCustomAction? CustomAction => useDoubleTapCustomAction ? doubleTapCustomAction : null;

    public override void SetActive(bool active) => objectsToDeactivate.SetActive(false);

    protected override void BeforeShow() => holder.SetActive(true);

    protected override void AfterHide() => holder.SetActive(false);

    protected override void SetupVisualsAction(float value)
    {
        foreach (var group in canvasGroups) group.Alpha = value;
    }
}
