namespace Orvane.Library;

/// <summary>Is told which popup shows which view.</summary>
public interface IViewPopupRegister
{
    void RegisterPopup(Type interfaceType, Type implementationType, PopupType popupType);
}
