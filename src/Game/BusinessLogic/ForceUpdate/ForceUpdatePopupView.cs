using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

public interface IForceUpdatePopupView
{
    OrvaneEventSource OnUpdateAppClicked { get; set; }
    OrvaneEventSource OnCloseView { get; set; }

    void Initialize(bool isForced);
}

[AutoRegisterPopupView(nameof(PopupType.ForceUpdatePopup))]
public sealed class ForceUpdatePopupView : GenericUiDocumentPopup, IForceUpdatePopupView
{
    /// <summary>Names of the elements that a forced update hides.</summary>
    [Field] private List<string> _disableOnForceUpdate = [];

    public OrvaneEventSource OnUpdateAppClicked { get; set; } = new();
    public OrvaneEventSource OnCloseView { get; set; } = new();

    public void Initialize(bool isForced)
    {
        foreach (var name in _disableOnForceUpdate) Root.Find(name)?.Style.IsShown = !isForced;
        if (isForced) Root.Find("popup")!.AddClass("popup--forced");
    }

    // The "close-button" is bound by the base class, to the same.
    protected override void Initialize()
    {
        Root.Find("update-button")!.Clicked.AddListener(() => OnUpdateAppClicked.Invoke());
        Root.Find("not-now-button")!.Clicked.AddListener(OnBackButtonClicked);
    }

    protected override void OnFullyClosed() { }

    protected override void OnBackButton() => OnCloseView.Invoke();
}
