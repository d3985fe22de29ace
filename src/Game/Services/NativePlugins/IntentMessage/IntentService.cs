namespace Orvane.Services;

public class IntentService : OrvaneService<IntentMessageProvider>
{
    public override Type[] Interfaces { get; } = [typeof(IIntentMessageProvider), typeof(ILastUriDataProvider)];

    protected override void OnStart()
    {
        // The native side answers through it.
        GetDependency<NativeCallbacksProvider>();
        Service = new IntentMessageProvider();
    }
}
