namespace Orvane.Gameplays.Coloring;

/// <summary>Saves the pictures by which the menu shows how far an art is.</summary>
public sealed class ArtTextureManagement(ArtTextureRenderer artTextureRenderer, PersistentProgressManager persistentProgressManager, string artID)
{
    // The photographs cost a tenth of a second or more, in which no click is answered, so they wait until the hand rests. Whoever
    // looks for the next area rests as long, though, and begins just then: so they are few.
    private const double SecondsOfRest = 3;
    private const double SecondsBetween = 180;

    private double nextTime;
    private double? lastTouchOfUnsavedWork;
    private bool isSaved;

    public void OnProgressChanged() => (lastTouchOfUnsavedWork, isSaved) = (GameTime.UnscaledNow, false);

    /// <summary>Once a frame. A game that is killed has no last moment in which to save.</summary>
    public void SaveWhenResting()
    {
        if (lastTouchOfUnsavedWork is null) return;

        if (Engine.Input.Wheel != default || Fingers.List(includeBeganOverInterface: true).Count > 0) OnProgressChanged();
        if (GameTime.UnscaledNow < nextTime || GameTime.UnscaledNow - lastTouchOfUnsavedWork < SecondsOfRest) return;

        SaveTexture();
        nextTime = GameTime.UnscaledNow + SecondsBetween;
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
