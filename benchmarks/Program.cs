using BenchmarkDotNet.Running;
using Orvane.Benchmarks;

if (args is [SmallestWindow.Name]) return SmallestWindow.Open();

// `dotnet run --project benchmarks` measures all; names after it choose some: `-- Json Picture`.
var chosen = typeof(OneTable).Assembly.GetTypes().Where(type => type is { IsPublic: true, IsAbstract: false } && type.GetMethods().Any(method => method.IsDefined(typeof(BoundAttribute), false)))
    .Where(type => args.Length == 0 || args.Any(name => type.Name.Contains(name, StringComparison.OrdinalIgnoreCase)))
    .OrderBy(type => type.Name).ToArray();
if (chosen.Length == 0)
{
    Console.Error.WriteLine($"No benchmark is called '{string.Join("' or '", args)}'.");
    return 1;
}

return BenchmarkRunner.Run(chosen, new OneTable()).Any(summary => summary.HasCriticalValidationErrors || summary.Reports.Any(report => !report.Success)) ? 1 : 0;
