namespace Orvane.Framework.Popups;

/// <summary>Shows popups and knows which are open.</summary>
public interface IPopupSystem
{
    bool IsAnyPopupActive();
}
