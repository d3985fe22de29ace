namespace Orvane.Social;

/// <summary>A dialog that stays until its component disposes it.</summary>
public abstract class SocialDialogView : SocialPopupView
{
    /// <summary>What it shows is given back only when it has faded.</summary>
    public override void Dispose() => Close();
}

/// <summary>Has a dialog open for as long as it lives.</summary>
public abstract class SocialDialogComponent : OrvaneComponent
{
    [AutoDispose] private IDisposable? _view;

    protected TView Open<TView>() where TView : class, IDisposable
    {
        var view = SocialPopupView.Open<TView>();
        _view = view;
        return view;
    }
}
