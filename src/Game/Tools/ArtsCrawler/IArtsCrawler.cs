namespace Orvane.Tools;

/// <summary>Walks through the arts of the library by itself, from the menu on and until it is disposed. Only colour by number has one.</summary>
/// <remarks>It outlives scenes, so it has to be made in the scope of the session.</remarks>
public interface IArtsCrawler : IDisposable
{
    void Spawn();
}
