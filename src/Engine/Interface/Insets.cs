namespace Orvane.Engine.Interface;

/// <summary>Margins at the four sides.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom);
