namespace Orvane.Gameplays.Coloring;

/// <summary>Saves the pictures by which the menu shows how far an art is.</summary>
public sealed class ArtTextureManagement(ArtTextureRenderer artTextureRenderer, PersistentProgressManager persistentProgressManager, string artID)
{
    public void SaveTexture()
    {
        var (normal, mini) = artTextureRenderer.GetTexturesToSaveOnDisk();
        (normal.Name, mini.Name) = (artID + " preview normal", artID + " preview mini");
        persistentProgressManager.SavePreview(normal, mini);
        EngineObject.DestroyNow(normal);
        EngineObject.DestroyNow(mini);
    }

    public void TrySaveTexture(bool isPausing)
    {
        if (isPausing) SaveTexture();
    }
}
