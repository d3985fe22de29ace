namespace Orvane.Engine;

/// <summary>Copying by a component, as code does that holds a template by the component it wants.</summary>
public static class Copies
{
    /// <summary>Copies the component's node with all below it, and gives the same component of the copy.</summary>
    public static T Copy<T>(this T component, Node? parent = null, string? name = null) where T : Component
    {
        var place = component.Node.IndexOf(component);
        return (T)component.Node.Copy(parent, name).Components[place];
    }
}
