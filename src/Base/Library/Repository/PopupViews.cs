namespace Orvane.Library;

/// <summary>Registers the popup views of the game at the start of each session.</summary>
public static class PopupViews
{
    public static void Register()
    {
        var register = Orl.Get<IViewPopupRegister>()!;
        foreach (var view in LocalTypeRepositoryDB.Load().PopupViewTypes.ImplementationCacheNames)
            foreach (var contract in view.InterfaceCacheNames.FindInterfaces())
                register.RegisterPopup(contract, view.FindClass()!, ParsePopupType(view.EnumName));
    }

    internal static PopupType ParsePopupType(string name) => Enum.TryParse<PopupType>(name, out var popupType)
        ? popupType
        : throw new ArgumentException($"{name} cannot be parse to ${typeof(PopupType).FullName}");
}
