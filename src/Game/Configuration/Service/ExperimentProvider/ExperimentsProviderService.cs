namespace Orvane.Configuration;

[AutoRegister]
public sealed class ExperimentsProviderService : OrvaneService<ExperimentsProvider>
{
    public override Type[] Interfaces => [typeof(IExperimentsProvider), typeof(IExperimentsProviderDebug)];

    protected override void OnStart() => Service = new ExperimentsProvider();
}
