/*
 * Finds the popup that belongs to a view's interface, opens it and takes the view from it.
 * RegisterPopup fills _registeredPopups, Find searches it, and both ways of getting a view then go
 * through PopupSystem. ViewPopupProviderService makes the provider and offers it both to those who
 * register and to those who ask.
 */
namespace Orvane.Toolkit;

/// <summary>Opens the popup that shows a view, and gives the view.</summary>
public interface IViewPopupProvider
{
    /// <summary>None when the popup cannot be shown. Serves popups made from templates only.</summary>
    Task<T?> GetPopup<T>() where T : class;

    /// <summary>None when the popup cannot be shown.</summary>
    T? GetPopupSync<T>() where T : class;
}

/// <inheritdoc cref="IViewPopupProvider"/>
public sealed class ViewPopupProvider : OrvaneObject, IViewPopupProvider, IViewPopupRegister
{
    private readonly record struct RegisteredPopupTypes(Type InterfaceType, Type ImplementationType, PopupType PopupType);

    private readonly List<RegisteredPopupTypes> _registeredPopups = [];

    /// <summary>
    /// Looked up at each use, so the provider can be made before the popup canvas is there.
    /// </summary>
    private IPopupSystem PopupSystem => GetDependency<IPopupsSpawn>().PopupSystem;

    /// <summary>The first registration of an interface counts.</summary>
    public void RegisterPopup(Type interfaceType, Type implementationType, PopupType popupType) =>
        _registeredPopups.Add(new RegisteredPopupTypes(interfaceType, implementationType, popupType));

    public async Task<T?> GetPopup<T>() where T : class
    {
        if (Find(typeof(T)) is not { } registered) return null;

        // This way leads through OnDemandPopupsManager, so the type must also be in its list;
        // GetPopupSync reaches the spawner without that check.
        var popup = await PopupSystem.SpawnOnDemandAsync(registered.PopupType);
        return popup == null ? null : popup.Get<T>();
    }

    public T? GetPopupSync<T>() where T : class
    {
        if (Find(typeof(T)) is not { } registered) return null;

        // Only the direct base class is compared. The kind matters because SpawnOnDemand looks for
        // exactly this component on the popup, and the view is then fetched from it.
        if (registered.ImplementationType.BaseType == typeof(GenericUiDocumentPopup))
            return PopupSystem.SpawnOnDemand<GenericUiDocumentPopup>(registered.PopupType, null)?.Get<T>();
        return PopupSystem.SpawnOnDemand<UIPopup>(registered.PopupType, null)?.Get<T>();
    }

    private RegisteredPopupTypes? Find(Type interfaceType)
    {
        foreach (var registered in _registeredPopups)
            if (registered.InterfaceType == interfaceType) return registered;

        OVL.Error($"No popup is registered for the view {interfaceType.FullName}.");
        return null;
    }
}

[AutoRegister]
public sealed class ViewPopupProviderService : OrvaneService<ViewPopupProvider>
{
    public override Type[] Interfaces { get; } = [typeof(IViewPopupProvider), typeof(IViewPopupRegister)];

    protected override void OnStart() => Service = new ViewPopupProvider();
}
