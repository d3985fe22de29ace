namespace Orvane.ArtScene;

public interface IProgressSaver
{
    /// <summary>Writes the gameplay's own files now.</summary>
    void Save();
}
