using Orvane.Engine;

namespace Orvane.Library;

[AutoRegister]
public class ApplicationEventsService : OrvaneService<ApplicationEvents>
{
    private Node? _holder;

    public override Type[] Interfaces { get; } = [typeof(IApplicationEvents)];

    protected override void OnStart()
    {
        _holder = new Node("ApplicationEvent");
        // Whichever scene is open at the first request, the events outlive it.
        Scenes.Keep(_holder);
        Service = _holder.Add<ApplicationEvents>();
    }

    protected override void OnStop()
    {
        _holder.SafeDestroy();
        base.OnStop();
    }
}
