using System.Reflection;
using System.Reflection.Emit;
using Orvane.Bootstrap;
using Orvane.Engine;

namespace Orvane.Game.Tests.Library;

public class RepositoryTests
{
    public interface IBoard;
    public interface IBoardWithTray : IBoard;
    public interface ISound;

    private static readonly CustomAttributeBuilder Component = Mark<AutoRegisterComponent>();
    private static readonly CustomAttributeBuilder UseCase = Mark<AutoRegisterUseCase>();

    private static CustomAttributeBuilder Mark<T>() => new(typeof(T).GetConstructor([])!, []);

    /// <summary>An assembly with one marked class for each of the given interfaces.</summary>
    private static Assembly Module(string name, Type baseClass, CustomAttributeBuilder mark, params Type[] interfaces)
    {
        var assembly = AssemblyBuilder.DefineDynamicAssembly(new AssemblyName(name), AssemblyBuilderAccess.Run);
        var module = assembly.DefineDynamicModule(name);
        foreach (var contract in interfaces)
        {
            var type = module.DefineType($"{name}.{contract.Name[1..]}{interfaces.Length}", TypeAttributes.Public, baseClass, [contract]);
            type.SetCustomAttribute(mark);
            if (contract == typeof(IAutoRunUseCase)) type.DefineMethodOverride(DefineRun(type), contract.GetMethod("Run")!);
            type.CreateType();
        }

        return assembly;
    }

    private static MethodBuilder DefineRun(TypeBuilder type)
    {
        var run = type.DefineMethod("Run", MethodAttributes.Public | MethodAttributes.Virtual, typeof(Task), []);
        run.GetILGenerator().Emit(OpCodes.Ldnull);
        run.GetILGenerator().Emit(OpCodes.Ret);
        return run;
    }

    private static IEnumerable<string> NamesOf(RepositoryTypes types) => types.ImplementationCacheNames.Select(entry => entry.ClassName);

    [Fact]
    public void A_game_takes_the_answers_of_its_own_gameplay()
    {
        Assembly[] modules =
        [
            Module("Test.Jigsaw", typeof(OrvaneComponent), Component, typeof(IBoardWithTray), typeof(ISound)),
            Module("Test.BlockJigsaw", typeof(OrvaneComponent), Component, typeof(IBoardWithTray)),
        ];
        List<string> warnings = [];

        var jigsaw = new TypeRepositoryBuilder(modules, new LocalTypeRepositoryDBConfig([], [".Jigsaw"]), warnings.Add).Build();
        Assert.Equal(["Test.Jigsaw.BoardWithTray2", "Test.Jigsaw.Sound2"], NamesOf(jigsaw.ComponentTypes));
        Assert.Equal([typeof(IBoardWithTray).FullName!], jigsaw.ComponentTypes.ImplementationCacheNames[0].InterfaceCacheNames.InterfacesNames);
        Assert.Empty(warnings);

        var neither = new TypeRepositoryBuilder(modules, new LocalTypeRepositoryDBConfig(), warnings.Add).Build();
        Assert.Equal(3, neither.ComponentTypes.Count);
        Assert.EndsWith("Impls: Test.BlockJigsaw.BoardWithTray1, Test.Jigsaw.BoardWithTray2", Assert.Single(warnings));

        var both = new TypeRepositoryBuilder(modules, new LocalTypeRepositoryDBConfig([], ["Jigsaw"]), warnings.Add);
        Assert.Contains("exactly one SKU should match per build", Assert.Throws<InvalidOperationException>(both.Build).Message);
    }

    [Fact]
    public void Use_cases_that_run_with_the_session_do_not_replace_each_other()
    {
        Assembly[] modules =
        [
            Module("Test.Game", typeof(OrvaneUseCase), UseCase, typeof(IAutoRunUseCase)),
            Module("Test.Coloring", typeof(OrvaneUseCase), UseCase, typeof(IAutoRunUseCase)),
        ];
        var repository = new TypeRepositoryBuilder(modules, new LocalTypeRepositoryDBConfig([], [".Coloring"]), Assert.Fail).Build();
        Assert.Equal(2, repository.UseCaseTypes.Count);
    }

    [Theory]
    [InlineData(".Tests.Library", null, true)]
    [InlineData(".Tests.Library", "RepositoryTests", false)]
    [InlineData(".Jigsaw", null, false)]
    public void Excluded_classes_can_be_taken_back(string excluded, string? included, bool isExcluded) => Assert.Equal(
        isExcluded, new LocalTypeRepositoryDBConfig([excluded], included is null ? [] : [included]).IsTypeExcluded(typeof(RepositoryTests)));

    [Fact]
    public void The_lists_that_the_build_has_written_name_classes_of_the_program()
    {
        using var game = new TestGame();
        var services = LocalTypeRepositoryDB.Load().ServiceTypes.ImplementationCacheNames;
        Assert.Contains(typeof(UseCaseProviderService), services.Select(service => service.FindClass()));
        Assert.DoesNotContain(null, services.Select(service => service.FindClass()));

        game.Services.Register(new UseCaseProviderService());
        game.Services.Register(new ComponentProviderService());
        UseCases.RegisterAutoDiscoveryServices();
        Orvane.Library.Components.Register();
        Assert.NotNull(OrvaneObjectRepository.Load().GetFieldsCacheName(typeof(AutoStartUseCases).FullName!));
    }

    private sealed class Waiting : OrvaneUseCase, IAutoRunUseCase
    {
        public static readonly List<string> Calls = [];

        public Task Run()
        {
            Calls.Add("runs");
            return new TaskCompletionSource().Task;
        }

        protected override void OnDispose()
        {
            Calls.Add("ends");
            base.OnDispose();
        }
    }

    private sealed class Failing : OrvaneUseCase, IAutoRunUseCase
    {
        public Task Run() => throw new InvalidOperationException("cannot run");
    }

    [Fact]
    public void Auto_started_use_cases_end_with_the_session_and_do_not_stop_each_other()
    {
        using var game = new TestGame();
        game.Host.ExpectError("cannot run");
        game.Services.Register(new UseCaseProviderService());
        var provider = Orl.Get<IUseCaseProvider>()!;
        provider.RegisterAutoStartUseCase(typeof(Failing));
        provider.RegisterAutoStartUseCase(typeof(Waiting));
        var runner = new AutoStartUseCases();
        Waiting.Calls.Clear();
        runner.StartAutoRunUseCases();
        Assert.Equal(["runs"], Waiting.Calls);
        runner.Dispose();
        Assert.Equal(["runs", "ends"], Waiting.Calls);
    }

    [Fact]
    public void A_mark_that_would_have_no_effect_is_refused()
    {
        using var game = new TestGame();
        var spawner = new AppDependencySpawner(new Node(), game.Services, new AppDependenciesEventsCache());
        Refuses(typeof(UseCaseProviderService), new AutoRegister(typeof(ISound)), "names types");
        Refuses(typeof(AutoStartUseCases), new AutoRegister(AutoRegister.PreloadPass.Config), "chooses a preload pass");
        Refuses(typeof(Waiting), new AutoRegister(), "cannot make a service of this OrvaneUseCase");

        void Refuses(Type type, AutoRegister mark, string reason) => Assert.Contains(
            $"{type.Name} {reason}", Assert.Throws<InvalidOperationException>(() => spawner.CreateService(type, mark)).Message);
    }

    private interface IPublished;

    private sealed class SpawnedService : Singleton<SpawnedService>, IPublished
    {
        public bool IsInitialized { get; private set; }

        public new void Initialize() => IsInitialized = true;
    }

    [Fact]
    public void A_template_becomes_a_service_that_ends_with_its_node()
    {
        using var game = new TestGame();
        var holder = new Node("ServicesHolder");
        game.Services.Register(new LegacyGenericOrvaneService<SpawnedService>(holder, [typeof(IPublished)]));
        Assert.True(SpawnedService.Instance!.IsInitialized);
        Assert.Same(SpawnedService.Instance, Orl.Get<IPublished>());
        Assert.Equal("SpawnedService", Assert.Single(holder.Children).Name);

        Assets.Need<Template>("AppDependencies/SpawnedService").Instantiate(holder);
        game.Host.Frame();
        Assert.Single(holder.Children);

        game.Services.StopAll([LifetimeScope.Session]);
        Assert.Empty(holder.Children);
        Assert.False(SpawnedService.IsAlive);
    }

    [Fact]
    public void A_missing_template_is_named()
    {
        using var game = new TestGame();
        game.Services.Register(new LegacyGenericOrvaneService<Missing>(new Node(), []));
        var failure = Assert.Throws<Exception>(() => Orl.Get<Missing>());
        Assert.Equal("OVL. GenericOrvaneService.SpawnTemplate. AppDependencyFromPrefab. PrefabNotFound: AppDependencies/Missing", failure.Message);
    }

    private sealed class Missing : OrvaneSceneObject;
}
