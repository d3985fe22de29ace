using System.Reflection;
using BenchmarkDotNet.Columns;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Diagnosers;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Loggers;
using BenchmarkDotNet.Order;
using BenchmarkDotNet.Reports;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.NoEmit;
using Perfolizer.Horology;

namespace Orvane.Benchmarks;

/// <summary>All benchmarks in this process and in one table: 95th percentile, its bound, and what is allocated.</summary>
internal sealed class OneTable : ManualConfig
{
    public OneTable()
    {
        AddJob(Job.ShortRun.WithToolchain(InProcessNoEmitToolchain.Instance)
            // The first thousand frames run code that is not optimised yet and take ten times as long: a list 0.8 ms, and then 0.08.
            .WithWarmupCount(15).WithIterationCount(15)
            // Short rounds: the whole table takes minutes, not an hour, and the bounds are far wider than the noise.
            .WithIterationTime(TimeInterval.FromMilliseconds(60)).WithEvaluateOverhead(false));
        AddDiagnoser(MemoryDiagnoser.Default);
        AddColumn(TargetMethodColumn.Type, TargetMethodColumn.Method, StatisticColumn.P95, new BoundColumn());
        AddColumnProvider(DefaultColumnProviders.Params, DefaultColumnProviders.Metrics);
        AddLogger(ConsoleLogger.Default);
        Options |= ConfigOptions.JoinSummary | ConfigOptions.DisableLogFile;
        ArtifactsPath = Path.Combine(Path.GetTempPath(), "orvane-benchmarks");
        Orderer = new DefaultOrderer(SummaryOrderPolicy.Declared);
    }

    private sealed class BoundColumn : IColumn
    {
        public string Id => "Bound";
        public string ColumnName => "Bound";
        public bool AlwaysShow => true;
        public ColumnCategory Category => ColumnCategory.Custom;
        public int PriorityInCategory => 0;
        public bool IsNumeric => false;
        public UnitType UnitType => UnitType.Dimensionless;
        public string Legend => "What the 95th percentile may be";

        public string GetValue(Summary summary, BenchmarkCase benchmark) => benchmark.Descriptor.WorkloadMethod.GetCustomAttribute<BoundAttribute>()?.Bound ?? "";
        public string GetValue(Summary summary, BenchmarkCase benchmark, SummaryStyle style) => GetValue(summary, benchmark);
        public bool IsDefault(Summary summary, BenchmarkCase benchmark) => false;
        public bool IsAvailable(Summary summary) => true;
    }
}
