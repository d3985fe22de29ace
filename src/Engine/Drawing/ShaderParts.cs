namespace Orvane.Engine.Drawing;

/// <summary>Text that every shader begins with.</summary>
internal static class ShaderParts
{
    public const string Common = "";
}
