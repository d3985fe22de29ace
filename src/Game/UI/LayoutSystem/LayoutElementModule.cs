using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI.LayoutSystem;

/// <summary>Teaches an element one more thing.</summary>
public class LayoutElementModule : OrvaneSceneObject
{
    protected LayoutElement parentElement = null!;

    public virtual void Initialize(LayoutElement element) => parentElement = element;
}

/// <summary>Names the scroll view that shows a container.</summary>
public sealed class LayoutContainerScroll : LayoutElementModule
{
    [Field] public ScrollView? ContainerScroll { get; set; }
}
