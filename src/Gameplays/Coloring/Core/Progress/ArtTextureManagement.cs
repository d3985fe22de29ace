namespace Orvane.Gameplays.Coloring;

/// <summary>Saves the pictures by which the menu shows how far an art is.</summary>
public sealed class ArtTextureManagement(ArtTextureRenderer artTextureRenderer, PersistentProgressManager persistentProgressManager, string artID)
{
    // The photographs cost some frames, so they wait until the hand rests.
    private const double SecondsOfRest = 3;

    private double? lastTouchOfUnsavedWork;
    private bool isSaved;

    public void OnProgressChanged() => (lastTouchOfUnsavedWork, isSaved) = (GameTime.UnscaledNow, false);

    /// <summary>Once a frame. A game that is killed has no last moment in which to save.</summary>
    public void SaveWhenResting()
    {
        if (lastTouchOfUnsavedWork is null) return;

        if (Engine.Input.Touches.Count > 0 || Engine.Input.Wheel != default || Engine.Input.IsOtherButtonHeld) OnProgressChanged();
        if (GameTime.UnscaledNow - lastTouchOfUnsavedWork >= SecondsOfRest) SaveTexture();
    }

    /// <summary>
    /// A full disk costs the pictures of the menu, and nothing else. What is saved already is not photographed again: when the program
    /// ends, the picture may be gone by the time that it is left, and a black one would take the place of the good one.
    /// </summary>
    public void SaveTexture()
    {
        if (isSaved) return;

        lastTouchOfUnsavedWork = null;
        var (normal, mini) = artTextureRenderer.GetTexturesToSaveOnDisk();
        (normal.Name, mini.Name) = (artID + " preview normal", artID + " preview mini");
        try
        {
            persistentProgressManager.SavePreview(normal, mini);
            isSaved = true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            OVL.Warning($"The preview of '{artID}' could not be saved: {exception.Message}");
        }

        EngineObject.DestroyNow(normal);
        EngineObject.DestroyNow(mini);
    }

    public void TrySaveTexture(bool isPausing)
    {
        if (isPausing) SaveTexture();
    }
}
