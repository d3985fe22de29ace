using Orvane.Engine;

namespace Orvane.Game.Tests.Library;

public class ObjectTests
{
    public interface IShared;

    private sealed class Shared : OrvaneObject, IShared
    {
        public bool IsDisposed { get; private set; }

        protected override void OnDispose()
        {
            IsDisposed = true;
            base.OnDispose();
        }
    }

    private sealed class Part : IDisposable
    {
        public int Disposals { get; private set; }

        public void Dispose() => Disposals++;
    }

    private abstract class Consumer<T> : OrvaneObject
    {
        [Inject] private readonly IShared? _shared = null;
        [AutoDispose] protected object?[] _parts = [];

        public IShared? Shared => _shared;
    }

    private sealed class Screen : Consumer<int>
    {
        [AutoDispose] public Part Property { get; } = new();

        public IShared? SharedInConstructor { get; }

        public Screen(params object?[] parts)
        {
            SharedInConstructor = Shared;
            _parts = parts;
        }
    }

    [Fact]
    public void Injected_fields_are_filled_before_the_constructor_and_shared_services_outlive_their_consumers()
    {
        using var game = new TestGame();
        var shared = new Shared();
        Orl.AddInterface<IShared>(shared);
        var part = new Part();
        var screen = new Screen(part, "no part", null);
        Assert.Same(shared, screen.SharedInConstructor);

        screen.Dispose();
        screen.Dispose();
        Assert.Equal((1, 1), (part.Disposals, screen.Property.Disposals));
        Assert.False(shared.IsDisposed);

        Orl.Remove(typeof(IShared));
        shared.Dispose();
        Assert.True(shared.IsDisposed);
    }

    [Fact]
    public void A_missing_dependency_leaves_its_field_empty_and_is_told_by_name()
    {
        using var game = new TestGame();
        using var screen = new Screen();
        Assert.Null(screen.Shared);
        Assert.Equal(["Screen._shared stays empty: nobody provides IShared."], TestGame.Logged(LogSeverity.Error));
    }

    [Fact]
    public void Asynchronous_handlers_skip_events_while_they_run_unless_the_event_has_an_argument()
    {
        using var game = new TestGame();
        using var screen = new Screen();
        var running = new TaskCompletionSource().Task;
        var (plain, typed) = (new OrvaneEventSource(), new OrvaneEventSource<int>());
        List<string> runs = [];
        plain += screen.CreateAsyncHandler(() => Run("plain"));
        typed += screen.CreateAsyncHandler<int>(value => Run($"typed {value}"));
        plain.Invoke();
        plain.Invoke();
        typed.Invoke(1);
        typed.Invoke(2);
        Assert.Equal(["plain", "typed 1", "typed 2"], runs);

        Task Run(string name)
        {
            runs.Add(name);
            return running;
        }
    }

    [Fact]
    public void A_lent_resource_is_empty_when_its_provider_hears_of_its_return()
    {
        var resource = new OrvaneResource<string>("atlas");
        var seen = "nothing";
        resource.OnRelease += new EventSink(() => seen = resource.Resource);
        resource.Dispose();
        Assert.Null(seen);
    }

    private sealed class Popup : OrvaneSceneObject
    {
        public int Releases { get; private set; }
        public bool DestroysItself { get; set; }
        public IOrvaneAsync Work => Async;

        protected override void OnDispose()
        {
            Releases++;
            if (DestroysItself) DestroyNow(Node);
            base.OnDispose();
        }
    }

    [Theory]
    [InlineData("dispose", false)]
    [InlineData("dispose", true)]
    [InlineData("destroy", false)]
    [InlineData("destroy", true)]
    public void A_scene_object_is_released_once_however_it_ends(string end, bool destroysItself)
    {
        using var game = new TestGame();
        var popup = new Node().Add<Popup>();
        popup.DestroysItself = destroysItself;
        var wait = popup.Work.Delay(1);
        popup.SuppressDispose();
        popup.Dispose();
        Assert.Equal(0, popup.Releases);

        if (end == "dispose") popup.ResumeDispose();
        if (end == "dispose") popup.Dispose();
        EngineObject.DestroyNow(popup.Node);
        Assert.Equal(1, popup.Releases);
        Assert.True(wait.IsCanceled);
        game.Scopes.GetLifetimeScopeTracker(LifetimeScope.Editor).VerifyIsDisposed();
    }

    [Fact]
    public void A_scene_object_that_was_disposed_before_it_woke_ends_with_its_node()
    {
        using var game = new TestGame();
        var page = new Node();
        page.SetActive(false);
        var tile = new Node { Parent = page }.Add<Popup>();
        tile.Dispose();
        page.SetActive(true);
        var wait = tile.Work.Delay(1);
        EngineObject.DestroyNow(page);
        Assert.True(wait.IsCanceled);
        game.Scopes.GetLifetimeScopeTracker(LifetimeScope.Editor).VerifyIsDisposed();
    }

    [Fact]
    public void A_scope_cannot_close_over_living_objects()
    {
        using var game = new TestGame();
        var session = game.Scopes.GetLifetimeScopeTracker(LifetimeScope.Session);
        var scene = game.Scopes.GetLifetimeScopeTracker(LifetimeScope.Scene);
        session.Start();
        Screen[] screens = [new(), new()];
        var shared = new Shared();
        scene.Start();
        Assert.Equal(LifetimeScope.Scene, game.Scopes.CurrentScope);

        var failure = Assert.Throws<TrackObjectsNotDisposedException>(session.VerifyIsDisposed);
        Assert.Equal(
            $"""
            Object not disposed when closing scope Session:
            {typeof(Screen).FullName} count: 2,
            {typeof(Shared).FullName}
            Check if Dispose is called correctly or if this object is from the wrong scope whether LifetimeScope was applied.
            """, failure.Message);

        // They end while another scope than their own is current.
        foreach (var screen in screens) screen.Dispose();
        shared.Dispose();
        scene.VerifyIsDisposed();
        scene.Stop();
        session.VerifyIsDisposed();
        session.Stop();
        Assert.Equal(LifetimeScope.Editor, game.Scopes.CurrentScope);
        Assert.Equal(3, session.GetReferences().Count);
    }

    [Fact]
    public void A_scope_forgets_what_the_collector_has_taken()
    {
        using var game = new TestGame();
        var scope = game.Scopes.GetLifetimeScopeTracker(LifetimeScope.Editor);
        using var kept = new Screen();
        for (var picture = 0; picture < 5; picture++)
        {
            for (var i = 0; i < 1000; i++) new Screen().Dispose();
            GC.Collect();
        }

        Assert.InRange(scope.GetReferences().Count, 1, 2500);
        Assert.Same(kept, scope.GetReferences().Single(reference => reference.Target == kept).Target);
    }

    private sealed class Downloads : OrvaneObject
    {
        public Screen Open(bool fails = false) => UsingObjectScope(() => fails ? throw new InvalidOperationException() : new Screen());
    }

    [Fact]
    public void What_a_service_makes_later_can_belong_to_its_own_scope()
    {
        using var game = new TestGame();
        game.Scopes.GetLifetimeScopeTracker(LifetimeScope.Session).Start();
        using var downloads = new Downloads();
        var scene = game.Scopes.GetLifetimeScopeTracker(LifetimeScope.Scene);
        scene.Start();
        using var screen = downloads.Open();
        Assert.Throws<InvalidOperationException>(() => downloads.Open(fails: true));
        Assert.Equal(LifetimeScope.Scene, game.Scopes.CurrentScope);
        scene.VerifyIsDisposed();
    }

    [Fact]
    public void Scopes_are_left_in_the_reverse_order_of_entering()
    {
        using var game = new TestGame();
        var outer = game.Scopes.EnterScope(LifetimeScope.Application);
        var inner = game.Scopes.EnterScope(LifetimeScope.Scene);
        outer.Dispose();
        outer.Dispose();
        Assert.Equal(["Trying to finalize scope while other scope is active."], TestGame.Logged(LogSeverity.Error));
        Assert.Equal(LifetimeScope.Scene, game.Scopes.CurrentScope);
        inner.Dispose();
        Assert.Equal(LifetimeScope.Application, game.Scopes.CurrentScope);
    }
}
