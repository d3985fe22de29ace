namespace Orvane.Tools;

/// <summary>Walks through the arts of the library by itself, from the menu on and until it is disposed. Only colour by number has one.</summary>
public interface IArtsCrawler : IDisposable
{
    void Spawn();
}
