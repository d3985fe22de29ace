using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

public interface IToastView : IDisposable
{
    void Show(TransientNotificationData data);
    void Hide();
}

/// <inheritdoc cref="IToastView"/>
public sealed class ToastView : OrvaneSceneObject, IToastView
{
    private const int ScheduleIntervalMs = 16;
    private const string DarkClass = "toast-container--dark";

    private static readonly string[] PositionClasses = ["toast-root--top", "toast-root--middle", "toast-root--bottom"];

    [Field] private Document _uiDocument = null!;
    [Field] private float _fadeDuration = 0.15f;
    [Inject] private readonly IThemesManager _themesManager = null!;
    private Element _root = null!;
    private Element _container = null!;
    private Element _label = null!;
    private ScheduledItem? _fadeSchedule;
    private float _fadeTarget;
    private float _fadeStart;
    private float _fadeElapsed;

    public void Show(TransientNotificationData data)
    {
        _container.Style.Opacity = 0;
        _label.Text = data.Text;
        foreach (var name in PositionClasses) _root.RemoveClass(name);
        _root.AddClass(PositionClasses[data.Position is NotificationPosition.Top or NotificationPosition.Middle ? (int)data.Position : (int)NotificationPosition.Bottom]);
        StartFade(1);
    }

    public void Hide() => StartFade(0);

    protected override void OnWake()
    {
        base.OnWake();
        _root = _uiDocument.Root!.Find("toast-root")!;
        _container = _root.Find("toast-container")!;
        _label = _root.Find("toast-label")!;
        IgnorePointer(_root);
        _container.Style.Opacity = 0;
        _themesManager.OnDarkModeStateChanged.Join(CreateHandler<bool>(ApplyTheme));
        ApplyTheme(_themesManager.IsDarkMode);
    }

    protected override void OnDispose()
    {
        _fadeSchedule?.Pause();
        Destroy(Node);
        base.OnDispose();
    }

    private static void IgnorePointer(Element element)
    {
        element.IgnoresPointer = true;
        foreach (var child in element.Children) IgnorePointer(child);
    }

    private void ApplyTheme(bool isDarkMode)
    {
        if (isDarkMode) _container.AddClass(DarkClass);
        else _container.RemoveClass(DarkClass);
    }

    private void StartFade(float target)
    {
        _fadeSchedule?.Pause();
        (_fadeStart, _fadeTarget, _fadeElapsed) = (_container.Style.Opacity ?? 0, target, 0);
        if (_fadeSchedule is null) _fadeSchedule = _container.Schedule(StepFade, ScheduleIntervalMs / 1000f);
        else _fadeSchedule.Resume();
    }

    private void StepFade()
    {
        _fadeElapsed += ScheduleIntervalMs / 1000f;
        var share = Math.Clamp(_fadeElapsed / _fadeDuration, 0, 1);
        _container.Style.Opacity = _fadeStart + share * (_fadeTarget - _fadeStart);
        if (share >= 1) _fadeSchedule!.Pause();
    }
}
