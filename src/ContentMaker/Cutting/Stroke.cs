using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Cutting;

/// <summary>A straight piece of what is to be cut along. <paramref name="Owner"/> says whose outline it belongs to.</summary>
public readonly record struct Stroke(GridPoint From, GridPoint To, int Owner);
