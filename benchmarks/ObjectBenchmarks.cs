/*
 * Times three basic operations of the object framework: an event with three handlers, an object
 * with an injected field, and a service lookup. SetUp builds the real injection chain from this
 * assembly and registers one Service, which both the lookup and the injection rely on. CleanUp
 * takes the shared static state back.
 */
using BenchmarkDotNet.Attributes;

namespace Orvane.Benchmarks;

/// <summary>What every part of the application does all the time: raise events, make objects, look services up.</summary>
public class ObjectBenchmarks
{
    private interface IService;

    private sealed class Service : OrvaneObject, IService;

    private sealed class Consumer : OrvaneObject
    {
        [Inject] private readonly IService _service = null!;

        public bool IsReady => _service is not null;
    }

    private readonly EventsHandler subscriptions = new();
    private readonly OrvaneEventSource<int> changed = new();
    private int sum;

    [GlobalSetup]
    public void SetUp()
    {
        for (var i = 0; i < 3; i++) changed.RegisterHandler(subscriptions.Create<int>(value => sum += value));

        var repository = OrvaneObjectRepository.Build([typeof(ObjectBenchmarks).Assembly]);
        var scopes = new LifetimeScopesManager();
        // Comes before new Service() below, which is itself an OrvaneObject.
        OrvaneObject.RegisterInitializer(
            new OrvaneInitializer(scopes, new DependenciesInjector(repository), new AutoDisposer(repository), (_, _) => { }));
        Orl.Initialize();
        Orl.AddInterface<IService>(new Service());
    }

    [GlobalCleanup]
    public void CleanUp()
    {
        // The initializer and Orl are static and all benchmarks share one process, so what stayed
        // registered would reach the classes that run next.
        OrvaneObject.RegisterInitializer(null);
        Orl.Initialize();
    }

    [Benchmark, Bound("50 ns, 0 B")]
    public int RaiseEventWithThreeHandlers()
    {
        changed.Invoke(1);
        return sum;
    }

    [Benchmark, Bound("2 us")]
    public bool MakeAndDisposeObjectWithInjectedField()
    {
        // IsReady is read before the using disposes the consumer, and both fall within the
        // measured time.
        using var consumer = new Consumer();
        return consumer.IsReady;
    }

    [Benchmark, Bound("30 ns")]
    public object? LookServiceUp() => Orl.Get<IService>();
}
