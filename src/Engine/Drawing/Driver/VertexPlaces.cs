namespace Orvane.Engine.Drawing;

/// <summary>The inputs of all shaders by number.</summary>
internal static class VertexPlaces
{
    public const uint Position = 0;
    public const uint Color = 1;
    public const uint Normal = 2;
    public const uint Tangent = 3;
    public const uint Uv0 = 4;
    public const uint InstancePlace = 8;
    public const uint InstanceTurn = 9;
    public const uint InstanceColor = 10;
    public const uint InstanceValues = 11;
}
