using Orvane.Engine;

namespace Orvane.Toolkit;

/// <inheritdoc cref="IBackButtonController"/>
[AutoRegister]
public sealed class BackButtonController : OrvaneObject, IBackButtonController
{
    private readonly List<BackButtonSupport> _list = [];
    private bool _isActive = true;

    public BackButtonController() => Async.Run(ListenToBackKey);

    public bool HasActions() => _list.Count > 0;

    public void Register(BackButtonSupport backButtonSupport) =>
        _list.Insert(backButtonSupport.StaysInFront ? _list.Count : _list.FindLastIndex(other => !other.StaysInFront) + 1, backButtonSupport);

    public void UnRegister(BackButtonSupport backButtonSupport) => _list.Remove(backButtonSupport);

    public void ClearAllRegistered() => _list.RemoveAll(support => !support.OutlivesScenes);

    public void ChangeBackActivityState(bool isActive) => _isActive = isActive;

    private Task ListenToBackKey() => Async.EachFrame(() =>
    {
        // Only the one in front is asked, even if it cannot react: what lies behind it is not meant.
        if (_isActive && Input.WentDown(Key.Escape) && _list is [.., { IsActiveAndEnabled: true } last]) last.Invoke();
    });
}
