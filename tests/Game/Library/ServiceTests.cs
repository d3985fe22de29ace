namespace Orvane.Game.Tests.Library;

public class ServiceTests
{
    public interface IA;
    public interface IB;
    public interface IC;

    private sealed class Working : OrvaneObject, IA, IB, IC;

    /// <summary>Publishes one interface, and asks for another one while it starts.</summary>
    private sealed class Service(string name, List<string> calls, Type provides, Type? needs = null) : OrvaneService<Working>
    {
        public override Type[] Interfaces { get; } = [provides];
        public bool Preloads { get; init; }
        public bool CanSpawn { get; set; } = true;
        public Task Loading { get; init; } = Task.CompletedTask;

        protected override bool PreloadSupported => Preloads;

        protected override Task OnPreload()
        {
            if (Preloads) calls.Add($"preload {name}");
            return Loading;
        }

        protected override void OnStart()
        {
            calls.Add($"start {name}");
            if (needs is not null) Orl.Get(needs);
            Service = new Working();
        }

        protected override void OnStop()
        {
            calls.Add($"stop {name}");
            base.OnStop();
        }

        public Service WithCondition()
        {
            SpawnCondition = () => CanSpawn;
            return this;
        }
    }

    private sealed class Progress(List<string> calls) : ILoadingProgressUpdateUseCase
    {
        public Task UpdateProgressOnConfigPreloaded() => Note("config preloaded");
        public Task UpdateProgressOnServicesPreloaded() => Note("services preloaded");
        public Task UpdateProgressOnServicesStarted() => Note("services started");
        public Task UpdateInitializationProgressOnPartOfServicesStarted(float fraction) => Note($"progress {fraction:0.00}");

        private Task Note(string call)
        {
            calls.Add(call);
            return Task.CompletedTask;
        }
    }

    [Fact]
    public void A_session_preloads_starts_stops_and_starts_again()
    {
        using var game = new TestGame();
        List<string> calls = [];
        game.Services.Register(new Service("a", calls, typeof(IA), needs: typeof(IC)) { ShouldAutoStart = true });
        game.Services.Register(new Service("b", calls, typeof(IB)) { ShouldAutoStart = true, Preloads = true });
        game.Services.Register(new Service("c", calls, typeof(IC)) { ShouldAutoStart = true });

        var start = game.Services.StartAll(() => calls.Add("preloaded"), new Progress(calls), name => calls.Add($"before {name}"));
        Assert.True(start.IsCompletedSuccessfully);
        Assert.Equal(
        [
            "config preloaded", "preload b", "services preloaded", "preloaded",
            "start a", "before IC", "start c", "progress 0.33", "start b", "progress 0.67", "services started",
        ], calls);

        calls.Clear();
        var instance = (Working)Orl.Get<IA>()!;
        var stop = game.Services.StopAll([LifetimeScope.Session]);
        Assert.Equal(["stop b", "stop a", "stop c"], calls);
        Assert.False(Orl.Has(typeof(IA)));
        game.Host.Frame();
        Assert.True(stop.IsCompletedSuccessfully);
        Assert.Empty(game.Services.GetRunningServices());
        game.Scopes.GetLifetimeScopeTracker(LifetimeScope.Session).VerifyIsDisposed();

        Assert.NotSame(instance, Orl.Get<IA>());
        Assert.Equal(2, game.Services.GetReferences([LifetimeScope.Session]).Count);
    }

    [Fact]
    public void A_preload_that_fails_ends_the_start_at_once()
    {
        using var game = new TestGame();
        List<string> calls = [];
        game.Services.Register(new Service("slow", calls, typeof(IA)) { Loading = new TaskCompletionSource().Task });
        game.Services.Register(new Service("broken", calls, typeof(IB)) { Loading = Task.FromException(new TimeoutException()) });

        var start = game.Services.StartAll(() => { }, new Progress(calls), _ => { });
        Assert.IsType<TimeoutException>(start.Exception!.InnerException);
        Assert.Equal(["config preloaded"], calls);
    }

    [Fact]
    public void A_start_that_is_stopped_while_something_still_preloads_goes_no_further()
    {
        using var game = new TestGame();
        List<string> calls = [];
        var loading = new TaskCompletionSource();
        game.Services.Register(new Service("slow", calls, typeof(IA)) { ShouldAutoStart = true, Loading = loading.Task });

        var start = game.Services.StartAll(() => { }, new Progress(calls), _ => { });
        game.Host.Run(game.Services.StopAll([LifetimeScope.Session]));
        Assert.True(start.IsCanceled);
        loading.SetResult();
        game.Host.Frame();
        Assert.Equal(["config preloaded", "stop slow"], calls);
    }

    [Fact]
    public void Services_that_need_each_other_to_start_are_refused()
    {
        using var game = new TestGame();
        game.Services.Register(new Service("a", [], typeof(IA), needs: typeof(IB)));
        game.Services.Register(new Service("b", [], typeof(IB), needs: typeof(IA)));
        var failure = Assert.Throws<InvalidOperationException>(() => Orl.Get<IA>());
        Assert.StartsWith("Service already starting, possible infinite loop: ", failure.Message);
    }

    [Fact]
    public void A_service_that_may_not_spawn_yet_is_tried_again()
    {
        using var game = new TestGame();
        var service = new Service("a", [], typeof(IA)) { CanSpawn = false }.WithCondition();
        game.Services.Register(service);
        Assert.Null(Orl.Get<IA>());
        Assert.Empty(game.Services.GetRunningServices());
        service.CanSpawn = true;
        Assert.NotNull(Orl.Get<IA>());
    }

    [Fact]
    public void Waiting_for_a_service_lasts_until_it_has_preloaded()
    {
        using var game = new TestGame();
        var service = new Service("a", [], typeof(IA)) { Preloads = true };
        game.Services.Register(service);
        var wait = Orl.GetAsync<IA>();
        game.Host.Seconds(0.15);
        Assert.False(wait.IsCompleted);
        Assert.Equal(2, TestGame.Logged(LogSeverity.Debug).Count(message => message == $"Waiting for {typeof(IA).FullName}"));
        service.Preload();
        game.Host.Seconds(0.1);
        Assert.NotNull(wait.Result);
    }

    [Fact]
    public void A_clash_names_the_interface_and_both_services()
    {
        using var game = new TestGame();
        game.Services.Register(new Service("a", [], typeof(IA)));
        var failure = Assert.Throws<TypeIsAlreadyMappedWithOtherServiceException>(() => game.Services.Register(new UseCaseClash()));
        Assert.Equal(
            $"The type {typeof(IA).FullName} from service {typeof(UseCaseClash).FullName} is already mapped with service {typeof(Service).FullName}",
            failure.Message);
    }

    private sealed class UseCaseClash : OrvaneService<Working>
    {
        public override Type[] Interfaces { get; } = [typeof(IA)];

        protected override void OnStart() => Service = new Working();
    }

    [Theory]
    [InlineData(typeof(InteractorProviderService), LifetimeScope.Application)]
    [InlineData(typeof(UseCaseProviderService), LifetimeScope.Session)]
    public void The_scope_of_a_service_may_come_from_what_it_publishes(Type type, LifetimeScope scope)
    {
        using var game = new TestGame();
        var service = (IOrvaneService)Activator.CreateInstance(type)!;
        game.Services.Register(service);
        Orl.Get(service.Interfaces[0]);
        Assert.Equal(scope, Assert.Single(game.Services.GetRunningServices()).LifetimeScope);
    }

    [Fact]
    public void The_locator_refuses_what_would_not_be_found_as_expected()
    {
        using var game = new TestGame();
        using var working = new Working();
        Orl.AddInterface<IA>(working);
        Assert.Throws<TypeIsAlreadyInContainer>(() => Orl.AddInterface<IA>(working));
        Assert.Throws<DependencyIsNotInterfaceException>(() => Orl.AddInterface(working));
        Assert.Throws<DependencyTypeAreDifferentException>(() => Orl.AddInterface(null, typeof(IB)));
        Assert.Throws<DependencyDoesNotExistsException>(() => Orl.Remove(typeof(IB)));
        Assert.Null(Orl.Get<IB>());
    }

    private sealed class Legacy : StaticInstance<Legacy>
    {
        public Legacy() => Initialize(this);
    }

    [Fact]
    public void A_static_instance_starts_its_service_on_the_first_look()
    {
        using var game = new TestGame();
        game.Services.Register(new LegacyService());
        Assert.False(StaticInstance<Legacy>.IsAlive);
        Assert.NotNull(StaticInstance<Legacy>.Instance);
    }

    private sealed class LegacyService : OrvaneService<Legacy>
    {
        public override Type[] Interfaces { get; } = [typeof(Legacy)];

        protected override void OnStart() => Service = new Legacy();

        protected override void AddInterfaces() => Orl.AddSpecificClass(Service!);
    }

    private interface IUseCase : IDisposable;
    private sealed class First : OrvaneUseCase, IUseCase;
    private sealed class Second : OrvaneUseCase, IUseCase;

    [Fact]
    public void Use_cases_keep_their_first_registration_and_components_take_the_last()
    {
        using var game = new TestGame();
        using var useCases = new UseCaseProvider();
        useCases.RegisterUseCase(typeof(IUseCase), typeof(First));
        useCases.RegisterUseCase(typeof(IUseCase), typeof(Second));
        using (var useCase = useCases.CreateInstance<IUseCase>()) Assert.IsType<First>(useCase);
        Assert.Equal([$"Type {typeof(IUseCase).FullName} is already registered "], TestGame.Logged(LogSeverity.Error));

        using var components = new ComponentsProvider();
        components.RegisterComponent(typeof(IUseCase), typeof(First));
        components.RegisterComponent(typeof(IUseCase), typeof(Second));
        using (var component = components.Create<IUseCase>()) Assert.IsType<Second>(component);
        Assert.Throws<KeyNotFoundException>(components.GetComponentInstance<IUseCase>);
    }
}
