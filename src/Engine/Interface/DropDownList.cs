namespace Orvane.Engine.Interface;

/// <summary>The opened list of a drop-down.</summary>
internal static class DropDownList
{
    public static Node? Make(DropDown owner, Node pattern) => null;
}
