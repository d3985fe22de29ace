using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

public sealed class DebugConsoleCreativesModeButton : OrvaneSceneObject
{
    [Field] private Toggle creativesModeToggle = null!;

    private CreativesModeProvider _creativesModeProvider = null!;

    public void OnCreativesModeToggleButton(bool value) => _creativesModeProvider.SetCreativesMode(value);

    protected override void OnEnabled()
    {
        _creativesModeProvider = new CreativesModeProvider(GetDependency<IPersistence>());
        creativesModeToggle.SetSilently(_creativesModeProvider.IsCreativesModeEnabled());
    }
}
