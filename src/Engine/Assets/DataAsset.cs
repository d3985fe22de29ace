namespace Orvane.Engine;

/// <summary>
/// Values that the code loads by name from a JSON file: {"type": "LevelTable", …} and its fields. Loaded again it is the
/// same object, also after its file has changed.
/// </summary>
public abstract class DataAsset : EngineObject
{
    /// <summary>All fields have their values, for the first time or after the file has changed.</summary>
    protected internal virtual void OnLoaded() { }
}
