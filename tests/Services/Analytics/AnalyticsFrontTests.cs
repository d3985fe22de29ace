/*
 * Tests the path of an event from the static event classes and the hub through the front to the
 * sinks. AnalyticsWorld supplies the host, the clock and a recording sink, and Connect joins them,
 * so anything logged before it must be kept and delivered later. Further tests cover the sink for
 * the analytics kit, its name limit and the scaling of revenue. The last one checks by reflection
 * the log marks in the game's assemblies.
 */
using System.Reflection;

namespace Orvane.Services.Tests;

public sealed class AnalyticsFrontTests : IDisposable
{
    private readonly AnalyticsWorld world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Early_events_arrive_in_order_with_their_own_times_and_a_bad_one_takes_no_other_along()
    {
        var hub = new AnalyticsHub();
        hub.LogEvent(new Services.EventInfo("Record"));
        Other.AppStart.LogEvent();
        // "eventTime" is a name the envelope fills itself, so this event is dropped while its
        // neighbours arrive.
        hub.LogEvent(new Services.EventInfo("Bad", Parameters: new Dictionary<string, object?> { ["eventTime"] = 1 }));
        world.Host.UtcNow += TimeSpan.FromSeconds(2);
        Milestones.MenuDisplayed.LogEvent();
        // The milestone is logged twice but expected once, with the time of the first call.
        Milestones.MenuDisplayed.LogEvent();
        world.Host.UtcNow += TimeSpan.FromSeconds(5);

        world.Connect(hub);

        // AppStart and Record share the time 0.0000, and AppStart comes first although it was
        // logged second. Connecting adds AppStarted itself, at 2 + 5 = 7 seconds.
        Assert.Equal(["Other/AppStart", "Record", "Milestones/MenuDisplayed", "Milestones/AppStarted"], world.Names);
        Assert.Equal(["0.0000", "0.0000", "2.0000", "7.0000"], world.Sink.Events.Select(one => one["timeFromAppStart"]));
    }

    [Fact]
    public void What_is_logged_between_two_sessions_is_kept_and_the_installation_counts_on()
    {
        world.Connect().Dispose();
        StaticInstance<IOrvaneAnalytics>.ResetStatic();
        PlayerInfo.CountryCode.LogEvent("");
        // The one event is from the first session, so the country code is still waiting.
        Assert.Single(world.Sink.Events);

        world.Connect();

        var last = world.Sink.Events[^1];
        // The count of the session begins again at 1, while that of the installation goes on from
        // the one event before to 2. An empty value is sent as "--empty--".
        Assert.Equal(new object[] { "--empty--", 1, 2 }, [last["countryCode"], last["eventNumberFromAppStart"], last["eventNumberFromAppInstall"]]);
    }

    [Fact]
    public void An_event_of_another_thread_reaches_the_sinks_in_the_next_frame()
    {
        world.Connect();
        var thread = new Thread(Other.AppStart.LogEvent);
        thread.Start();
        // Join makes sure the event has been logged, so its absence in the next check is due to
        // the missing frame and not to a slow thread.
        thread.Join();
        Assert.DoesNotContain("Other/AppStart", world.Names);

        world.Host.Frame();

        Assert.Contains("Other/AppStart", world.Names);
    }

    [Fact]
    public void A_broken_sink_stops_nobody_and_no_credential_leaves_the_front()
    {
        // The broken sink stands before the recording one, so its failure would cut off the second
        // if it were not contained.
        var front = world.Connect(before: new RecordingSink { IsBroken = true });

        front.LogEvent("AppSetId", "OnProvided", null, new Dictionary<string, object?> { ["appSetId"] = "secret-id" });

        Assert.Equal("OnProvided", world.Sink.Events[^1]["action"]);
        // The event itself arrives, but the value must appear neither in its parameters nor in the
        // cached log messages.
        Assert.DoesNotContain("secret-id", world.Sink.Events[^1].Values);
        Assert.DoesNotContain(OVL.GetCopyCache(), log => log.Message.Contains("secret-id"));
    }

    [Fact]
    public void What_happens_before_the_kit_has_started_reaches_it_then()
    {
        var kit = new SlowKit();
        Orl.AddInterface<IAnalyticsServiceSdk>(kit);
        Orl.AddInterface<IAnalyticsServiceSdkInitialization>(kit);
        var front = world.Connect(before: new AnalyticsServiceSink(LibraryWorld.Get<ITransactionEventNameProvider>()));
        front.SetUserID();
        front.LogTransaction("Transaction", null, null, 0.5f, null, LogTransactionType.ADsRevenue);
        Assert.Empty(kit.Heard);

        kit.Start();
        Other.AppStart.LogEvent();

        // The kept calls come out with the collection switch, the property and the user ahead of
        // the events. One transaction is heard under two names, its own and that of its type. Once
        // the kit runs, an event is passed on without a frame.
        Assert.Equal(["collection True", "property", "user", "Milestones_AppStarted", "Transaction", "ADsRevenue", "property", "Other_AppStart"], kit.Heard);
    }

    /// <summary>
    /// The last label stays whole, and the first two share what is left, the first taking the odd
    /// character. "PopupClosedFromCancelButton" has 27, so 40 - 27 - 2 underscores leaves 11:
    /// "Offers" and "Coins". With a last label of 37 only 1 remains, so both are dropped.
    /// </summary>
    [Theory]
    [InlineData("Other AppStart", "Other_AppStart")]
    [InlineData("Offers CoinsButtonInGameplay PopupClosedFromCancelButton", "Offers_Coins_PopupClosedFromCancelButton")]
    [InlineData("AppInitialization AppDependencies InitializationTimesFromLastAppRun", "App_Ap_InitializationTimesFromLastAppRun")]
    [InlineData("Errors PrioritizedActionError TryingRemoveCurrentlyInvokingAction", "Er_P_TryingRemoveCurrentlyInvokingAction")]
    [InlineData("A B 1234567890123456789012345678901234567", "1234567890123456789012345678901234567")]
    public void Names_for_the_kit_fit_into_forty_characters(string labels, string name) =>
        Assert.Equal(name, AnalyticsServiceSink.GetEventNameWithLimit(labels.Split(' ')));

    [Theory]
    [InlineData(LogTransactionType.ADsRevenue, 0.5f, 0.25f)]
    [InlineData(LogTransactionType.AdImpressionRevenue, 0.004f, 0.002f)]
    [InlineData(LogTransactionType.AdsRevenueThresholdGoldenEvent, 0.5f, 0.5f)]
    public void Revenue_is_scaled_and_thresholds_are_not(LogTransactionType type, float income, float told)
    {
        var scaled = new RecordingSink();
        world.Connect(before: new RevenueMultiplierPercentageAdapter(scaled, 50)).LogTransaction("Transaction", null, null, income, null, type);

        Assert.Equal([told], scaled.Incomes);
        // Only the amount handed over as income is scaled; the "income" parameter of the event
        // keeps the full value.
        Assert.Equal(income, scaled.Events[^1]["income"]);
    }

    // A wrong mark would fail in the middle of the game's own code, when its event is first raised; one on a plain class is never heard.
    [Fact]
    public void Every_mark_on_an_event_fits_its_arguments_and_stands_only_once()
    {
        // DeclaredOnly shows each property at the type that declares it, so an inherited mark is
        // not checked again for each subclass.
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        string[] envelope = ["category", "action", "label", "eventTime", "eventLocalTime", "timeFromAppStart"];
        var types = Directory.EnumerateFiles(AppContext.BaseDirectory, "Orvane.Game*.dll").SelectMany(file => Assembly.LoadFrom(file).GetTypes()).ToList();
        var marks =
            from type in types
            from property in type.GetProperties(own)
            from mark in property.GetCustomAttributes<LogEventAttribute>(inherit: false)
            select (property, mark);

        Assert.All(marks, each =>
        {
            var (arguments, names) = (each.property.PropertyType.GetGenericArguments(), each.mark.ParametersName ?? []);
            if (each.mark is LogTransactionAttribute transaction)
            {
                Assert.True(arguments[0] == typeof(float) && Enum.IsDefined(typeof(LogTransactionType), transaction.TransactionType));
                // The first argument of a transaction is its amount, which has no entry in the
                // names, so it is cut before the counts are compared.
                arguments = arguments[1..];
            }

            Assert.True(each.property.PropertyType.IsAssignableTo(typeof(OrvaneEventSourceBase)));
            Assert.All(types.Where(type => type.IsClass && type.IsAssignableTo(each.property.DeclaringType)),
                owner => Assert.True(owner.IsAssignableTo(typeof(ITrackable)), owner.FullName));
            // Repeated names and names of the envelope fall out of the count. Two arguments named
            // "id" and "label" would count as 1 and fail.
            Assert.Equal(arguments.Length, names.Distinct().Except(envelope).Count());
            // Parse throws on a name that is not in the enum, which fails the test.
            Assert.All(each.mark.AnalyticAdapters ?? [], sink => Enum.Parse<AnalyticAdaptersType>(sink));
            // A mark on both the class and its interface would put two marks on one event, so the
            // interface must not carry a second.
            Assert.DoesNotContain(each.property.DeclaringType!.GetInterfaces(), contract => contract.GetProperty(each.property.Name)?.IsDefined(typeof(LogAttribute)) == true);
        });
    }
}
