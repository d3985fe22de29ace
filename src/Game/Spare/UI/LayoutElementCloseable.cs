using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI.LayoutSystem;

/// <summary>A button that takes the element out of its container for good.</summary>
public sealed class LayoutElementCloseable : LayoutElementModule
{
    [Field] private Button closeButton = null!;

    public override void Initialize(LayoutElement element)
    {
        base.Initialize(element);
        closeButton.Clicked.AddListener(() => element.ParentContainer?.RemoveAndDestroyChild(element));
    }
}
