using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Keeps the canvas of the popups in the order that the latest open one wants, whichever closes first.</summary>
internal sealed class PopupCanvasOrder : Behaviour
{
    private readonly List<(UIPopup Popup, CanvasOrder Order)> _wanted = [];
    private CanvasOrder _usualOrder;

    public void Want(UIPopup popup, CanvasOrder order)
    {
        if (_wanted.Count == 0) _usualOrder = Get<Canvas>()!.Order;
        _wanted.Add((popup, order));
        Apply();
    }

    public void Release(UIPopup popup)
    {
        if (_wanted.RemoveAll(wish => ReferenceEquals(wish.Popup, popup)) > 0) Apply();
    }

    private void Apply() => Get<Canvas>()!.Order = _wanted.Count == 0 ? _usualOrder : _wanted[^1].Order;
}
