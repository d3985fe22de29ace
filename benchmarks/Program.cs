/*
 * Runs the benchmark classes whose names match the arguments, or all without any, and reports
 * through the exit code: 1 for an unknown name or a failed run, otherwise 0.
 */
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Running;
using Orvane.Benchmarks;

// Matches a single argument with exactly this name, and returns before any benchmark is looked up.
if (args is [SmallestWindow.Name]) return SmallestWindow.Open();

// `dotnet run --project benchmarks` measures all; names after it choose some: `-- Json Picture`.
var all = typeof(OneTable).Assembly.GetTypes()
    .Where(static type => !type.IsAbstract && type.GetMethods().Any(static method => method.IsDefined(typeof(BenchmarkAttribute), inherit: false)))
    .OrderBy(static type => type.Name).ToArray();
var chosen = Array.FindAll(all, type => args.Length == 0 || args.Any(name => type.Name.Contains(name, StringComparison.OrdinalIgnoreCase)));
if (chosen.Length == 0)
{
    Console.Error.WriteLine($"No benchmark is called '{string.Join("' or '", args)}'. There are {string.Join(", ", all.Select(static type => type.Name.Replace("Benchmarks", "")))}.");
    return 1;
}

// A time above its bound leaves the exit code at 0, as bounds are just a column of the table.
return BenchmarkRunner.Run(chosen, new OneTable()).Any(summary => summary.HasCriticalValidationErrors || summary.Reports.Any(report => !report.Success)) ? 1 : 0;
