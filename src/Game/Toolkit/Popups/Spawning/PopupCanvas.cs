/*
 * Puts the popup system together and offers it through IPopupsSpawn. PopupCanvasService brings the
 * canvas into the scene and calls its Initialize, which joins both spawners in a factory, builds
 * PopupSystem upon it and registers the canvas as active. That must have happened before
 * PopupSystem or SetFader is used.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>The canvas of all popups, with everything that shows them beside it.</summary>
public sealed class PopupCanvas : OrvaneSceneObject, IPopupsSpawn
{
    [Field, AutoDispose] private PopupSpawner _popupSpawner = null!;
    [Field, AutoDispose] private UiDocumentPopupSpawner _uiDocumentPopupSpawner = null!;
    [Field] private OnDemandPopupsManager _onDemandPopupsManager = null!;
    [Field] private PopupInMomentDisplayReqestManager _popupInMomentDisplayRequestManager = null!;
    [AutoDispose] private PopupSystem? _popupSystem;
    [AutoDispose] private PopupSpawnerFactory? _spawnerFactory;

    public IPopupSystem PopupSystem => _popupSystem!;

    public void SetFader(Fader fader) => PopupSystem.SetFader(fader);

    /// <summary>
    /// Hides the inherited member of that name, so it runs only when called on a PopupCanvas, as
    /// the service below does.
    /// </summary>
    public new void Initialize()
    {
        _spawnerFactory = new PopupSpawnerFactory(_uiDocumentPopupSpawner, _popupSpawner);
        // The template spawner goes in twice: inside the factory for on-demand popups, and by
        // itself for those of a moment.
        _popupSystem = new PopupSystem(_spawnerFactory, _popupSpawner, _onDemandPopupsManager, _popupInMomentDisplayRequestManager);
        if (Get<Canvas>() is { } canvas) GetDependency<IActiveCanvasesContainer>().AddCanvas(canvas);
        else OVL.Error($"'{Node.Path}' has no canvas.");
    }
}

/// <summary>Brings the canvas of the popups into the scene.</summary>
[AutoRegister]
public sealed class PopupCanvasService(Node parent) : GenericOrvaneService<PopupCanvas>(parent, "AppDependencies/PopupCanvas")
{
    public override Type[] Interfaces { get; } = [typeof(IPopupsSpawn)];

    protected override void Initialize()
    {
        base.Initialize();
        Service!.Initialize();
    }
}
