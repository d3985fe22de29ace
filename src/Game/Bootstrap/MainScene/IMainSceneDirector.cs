namespace Orvane.Framework.MainScene.UseCase;

/// <summary>Leads away from the main menu.</summary>
public interface IMainSceneDirector
{
    /// <summary>Builds the menu anew behind the loading screen.</summary>
    void Reload();
}
