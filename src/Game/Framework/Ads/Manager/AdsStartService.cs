namespace Orvane.Framework;

/// <summary>Makes the ads manager before the session begins, so that it hears whether that session is a new one.</summary>
public sealed class AdsStartService : OrvaneService
{
    public override Type[] Interfaces { get; } = [];

    protected override void OnStart() => GetDependency<IAdsManager>();

    protected override void AddInterfaces() { }

    protected override void OnStop() { }
}
