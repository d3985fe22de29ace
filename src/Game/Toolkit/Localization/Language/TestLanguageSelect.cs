using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>Lets developers step through the languages with two keys.</summary>
public class TestLanguageSelect : OrvaneSceneObject
{
    public new void Initialize() { }

    protected override void OnUpdate()
    {
        if (!Device.IsEditor) return;
        if (Input.WentDown(Key.Q)) GetDependency<IChangeLanguage>().PreviousLanguage();
        if (Input.WentDown(Key.W)) GetDependency<IChangeLanguage>().NextLanguage();
    }
}
