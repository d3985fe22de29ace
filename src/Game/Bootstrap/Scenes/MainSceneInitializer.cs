namespace Orvane.Bootstrap;

public class MainSceneInitializer : GenericSceneInitializer<MainSceneInitializer, MainSceneManager>
{
    /// <param name="director">Leads away from the menu.</param>
    /// <param name="openPartial">Without the menu itself, when an art opens at once.</param>
    public void Initialize(IMainSceneDirector director, bool openPartial) => manager.Initialize(director, allowMultiTouch: false, openPartial);
}
