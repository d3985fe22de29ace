using System.Numerics;
using Orvane.Engine;

namespace Orvane.UI;

public interface IReminderComponent : IDisposable
{
    IReminderController Controller { get; }
}

public interface IReminderController
{
    void EnableReminder();
    void DisableReminder();
    void Setup(IReminderAnchor spawnAnchor, ReminderShowOptions? options);
}

public interface IReminderView
{
    void Activate();
    void Deactivate();
    void SetupAnchor(Node parent, ReminderShowOptions? options);
}

/// <summary>The dot on a tab's button which says that something waits there.</summary>
[AutoRegisterComponent]
public sealed class ReminderComponent : OrvaneComponent, IReminderComponent
{
    [AutoDispose] private readonly IReminderView _view = Assets.Need<Template>("ReminderIconHolder").Instantiate<ReminderView>(null);

    public ReminderComponent() => Controller = new ReminderController(_view);

    [AutoDispose] public IReminderController Controller { get; }
}

public sealed class ReminderController(IReminderView reminderView) : OrvaneObject, IReminderController
{
    public void EnableReminder() => reminderView.Activate();

    public void DisableReminder() => reminderView.Deactivate();

    public void Setup(IReminderAnchor spawnAnchor, ReminderShowOptions? options) => reminderView.SetupAnchor(spawnAnchor.GetReminderParent(), options);
}

public sealed class ReminderView : OrvaneSceneObject, IReminderView
{
    [Field] private Node icon = null!;

    public void Activate() => icon.SetActive(true);

    public void Deactivate() => icon.SetActive(false);

    public void SetupAnchor(Node parent, ReminderShowOptions? options)
    {
        Node.SetParent(parent, keepWorldPlacement: false);
        Node.SetLayerOfAll(parent.Layer);
        var rectangle = Node.Rectangle!;
        if (options is not null) rectangle.AnchorMin = rectangle.AnchorMax = rectangle.Pivot = options.AnchorPosition;
        rectangle.AnchoredPosition = options?.ReinderPosition ?? Vector2.Zero;
    }
}
