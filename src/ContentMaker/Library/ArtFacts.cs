namespace Orvane.ContentMaker.Library;

/// <summary>What the catalogue tells about an art, kept beside its files.</summary>
/// <param name="Stamp">Names everything that the files were made from; another stamp means that they are out of date.</param>
public sealed record ArtFacts(string Stamp, int Spots, string LoadingColor);
