using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>One page of a strip. It draws itself from a value between 0 (hidden) and 1 (shown).</summary>
public abstract class UIBookmarkElement<T> : OrvaneSceneObject where T : struct, Enum
{
    [Field] private UIBookmarkTransition transition = null!;
    [Field] private T bookmarkType;

    public T BookmarkType => bookmarkType;

    public virtual void SetActive(bool active) { }

    public virtual void Show(bool instant, Action? onEnd) => transition.Show(instant, SetupVisualsAction, onEnd, BeforeShow, AfterShow);

    public virtual void Hide(bool instant, Action? onEnd) => transition.Hide(instant, SetupVisualsAction, onEnd, BeforeHide, AfterHide);

    public void SkipAnimation() => transition.Skip();

    protected abstract void SetupVisualsAction(float value);

    protected virtual void BeforeShow() { }

    protected virtual void AfterShow() { }

    protected virtual void BeforeHide() { }

    protected virtual void AfterHide() { }
}
