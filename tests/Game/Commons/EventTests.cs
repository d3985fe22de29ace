/*
 * Describes the dispatch rules of event sources: what happens when handlers join, leave, raise the
 * event again or throw while it is being raised. Named sinks write to a shared call log, and
 * RaiseAndRead turns one invocation into a text such as "first last", so order and repetition are
 * compared together. The later tests cover sources linked by addition, handlers that receive
 * untyped arguments, and handlers released in groups.
 */
namespace Orvane.Game.Tests.Commons;

public class EventTests
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so the log starts empty and
    /// isn't shared between tests.
    /// </summary>
    private readonly List<string> _calls = [];

    /// <summary>
    /// The name is logged before the extra action runs, so a handler that throws still appears in
    /// the log.
    /// </summary>
    private EventSink Sink(string name, Action? then = null) => new(() =>
    {
        _calls.Add(name);
        then?.Invoke();
    });

    private string RaiseAndRead(OrvaneEventSource source)
    {
        // Clearing first limits the text to this invocation, including events raised from within
        // its handlers.
        _calls.Clear();
        source.Invoke();
        return string.Join(" ", _calls);
    }

    [Fact]
    public void Changes_made_by_a_handler_count_from_the_next_invocation_on()
    {
        var source = new OrvaneEventSource();
        var leaving = Sink("leaving");
        var late = Sink("late");
        source += Sink("first", () =>
        {
            leaving.Dispose();
            // RaiseAndRead clears the log, so this condition holds in both invocations. The second
            // registration would count from a third one, which the test doesn't make.
            if (_calls.Count == 1) source.RegisterHandler(late);
        });
        source += leaving;
        source += Sink("last");

        // "leaving" was disposed before its turn and still runs, because the invocation keeps the
        // handlers it started with.
        Assert.Equal("first leaving last", RaiseAndRead(source));
        Assert.Equal("first last late", RaiseAndRead(source));
    }

    [Theory]
    [InlineData("join")]
    [InlineData("leave")]
    public void A_handler_may_change_the_list_after_another_one_has_raised_the_event_again(string change)
    {
        var source = new OrvaneEventSource();
        var depth = 0;
        var guest = Sink("guest");
        source += Sink("raises", () =>
        {
            // The counter isn't reset, so one nested invocation happens in the first RaiseAndRead
            // and none in the second.
            if (depth++ == 0) source.Invoke();
        });
        source += Sink("changes", () =>
        {
            // The second time it runs in the outer dispatch, whose list no longer counts as being walked.
            if (_calls.Count(call => call == "changes") != 2) return;
            if (change == "join") source.RegisterHandler(guest);
            else guest.Dispose();
        });
        if (change == "leave") source += guest;
        source += Sink("last");

        var inner = change == "join" ? "raises changes last" : "raises changes guest last";
        // The outer "raises" logs itself, then the whole inner pass runs, then the outer pass goes
        // on. A joining guest is still missing from that rest, and a leaving guest still runs in
        // it; the change shows in the next invocation.
        Assert.Equal($"raises {inner} changes {(change == "join" ? "" : "guest ")}last", RaiseAndRead(source));
        Assert.Equal(change == "join" ? "raises changes last guest" : "raises changes last", RaiseAndRead(source));
    }

    [Fact]
    public void A_failing_handler_stops_its_invocation_only()
    {
        var source = new OrvaneEventSource();
        var isBroken = true;
        var observed = 0;
        source.RegisterHandler(new EventSinkBase(_ => observed++));
        source += Sink("fails", () =>
        {
            // This registration precedes the exception and has to survive it: "new" runs once in
            // the second invocation. The sink added during that one waits for the next.
            source.RegisterHandler(Sink("new"));
            if (isBroken) throw new InvalidOperationException();
        });
        source += Sink("last");

        Assert.Throws<InvalidOperationException>(() => RaiseAndRead(source));
        Assert.Equal("fails", string.Join(" ", _calls));
        // The untyped handler was registered first but hasn't run, since it comes after the typed
        // ones and the failure stopped the pass.
        Assert.Equal(0, observed);

        isBroken = false;
        Assert.Equal("fails last new", RaiseAndRead(source));
        Assert.Equal(1, observed);
    }

    [Fact]
    public void Source_objects_linked_by_addition_share_their_handlers_but_not_their_counts()
    {
        var first = new OrvaneEventSource();
        first.RegisterHandler(Sink("a"));
        var sink = Sink("b");
        var second = first + sink;

        Assert.Equal("a b", RaiseAndRead(first));
        // Raising the first source also reaches "b", although "b" is counted by the second source
        // alone.
        Assert.Equal((1, 2), (first.HandlersCount, second.HandlersCount));

        sink.Dispose();
        // A repeated disposal must change nothing; the second count goes from 2 to 1 and stays
        // there.
        sink.Dispose();
        Assert.Equal("a", RaiseAndRead(second));
        Assert.Equal((1, 1), (first.HandlersCount, second.HandlersCount));
    }

    [Fact]
    public void Generic_handlers_see_the_arguments_after_the_typed_ones_have_run()
    {
        var source = new OrvaneEventSource<int, string?, DayOfWeek, bool, object?, float, long, char>();
        IReadOnlyList<object?>? seen = null;
        source.RegisterHandler(new EventSinkBase(arguments =>
        {
            // Holds only if the typed handler has already logged its call, although it is
            // registered later.
            Assert.Single(_calls);
            seen = arguments;
        }));
        source += new EventSink<int, string?, DayOfWeek, bool, object?, float, long, char>((_, _, _, _, _, _, _, _) => _calls.Add("typed"));

        source.Invoke(1, null, DayOfWeek.Friday, true, this, 0.5f, 2L, 'x');
        Assert.Equal([1, null, DayOfWeek.Friday, true, this, 0.5f, 2L, 'x'], seen!);
    }

    [Fact]
    public void A_release_trigger_ends_its_group_while_the_owner_keeps_the_others()
    {
        var owner = new EventsHandler();
        var screen = new HandlersReleaseTrigger();
        var source = new OrvaneEventSource<int>();
        var sum = 0;
        source += owner.Create<int>(value => sum += value, screen);
        source += owner.Create<int>(value => sum += 10 * value);

        source.Invoke(1);
        screen.ReleaseAll();
        source.Invoke(1);
        owner.Dispose();
        source.Invoke(1);
        // The first invocation adds 1 + 10. After the trigger releases the first handler, the
        // second adds 10, and after the owner is disposed the third adds nothing, which makes 21.
        Assert.Equal(21, sum);
    }
}
