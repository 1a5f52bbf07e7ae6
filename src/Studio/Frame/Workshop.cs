using System.Diagnostics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Runs the jobs whose sources have changed, or those that are named.</summary>
public static class Workshop
{
    private const string Help = """
        (nothing)              makes what has changed
        NAME...                makes these jobs or groups, changed or not
        accept NAME...         records their sources without making anything, after a change that can't alter the results
        sheets DIR [NAME...]   writes pictures to look at
        """;

    public static int Run(string[] args)
    {
        switch (args)
        {
            case []:
                Ledger ledger = new();
                Forget(ledger);
                return Make(ledger, Catalog.Jobs, job => Fault(ledger, job) != null);

            case ["sheets", string folder, .. string[] names] when SheetsNamed(names) is [_, ..] sheets:
                Directory.CreateDirectory(folder);
                return Report(All(sheets, sheet => sheet.Name, sheet =>
                {
                    using SKBitmap picture = sheet.Draw();
                    File.WriteAllBytes(Path.Combine(folder, sheet.Name + ".png"), picture.Encode(SKEncodedImageFormat.Png, 100).ToArray());
                }));

            case ["accept", .. string[] names] when Named(names) is [_, ..] accepted:
                Accept(new Ledger(), accepted);
                return 0;

            case not ["accept" or "sheets", ..] when Named(args) is [_, ..] named:
                return Make(new Ledger(), named, _ => true);

            default:
                Console.WriteLine($"{Help}\n\nSheets: {string.Join(' ', Catalog.Sheets.Select(sheet => sheet.Name))}");
                return 1;
        }
    }

    /// <summary>Why the results of a job can't be used any more, or null if they are good.</summary>
    public static string? Fault(Ledger ledger, Job job)
    {
        if (ledger[job.Name] is not { } made)
            return "has never been made";
        if (made.Sources != SourcesOf(job))
            return "has changed sources";
        return made.Results
            .Where(result => !IsIntact(result.Key, result.Value))
            .Select(result => $"has lost or changed {result.Key}")
            .FirstOrDefault();
    }

    private static List<Job> Named(string[] names) =>
        [.. Catalog.Jobs.Where(job => names.Contains(job.Name) || names.Contains(job.Name.Split('/')[0]))];

    private static List<Sheet> SheetsNamed(string[] names) =>
        [.. Catalog.Sheets.Where(sheet => names.Length == 0 || names.Contains(sheet.Name))];

    private static void Accept(Ledger ledger, List<Job> jobs)
    {
        foreach (Job job in jobs)
        {
            if (ledger[job.Name] is { } made)
                ledger.Store(job.Name, made with { Sources = SourcesOf(job) });
        }
    }

    private static bool IsIntact(string name, string hash)
    {
        string path = Path.Combine(Project.Content, name);
        return File.Exists(path) && Fingerprint.Of(File.ReadAllBytes(path)) == hash;
    }

    private static string SourcesOf(Job job) => Fingerprint.Of(job.Sources, job.Data);

    private static int Make(Ledger ledger, IReadOnlyList<Job> jobs, Func<Job, bool> isWanted)
    {
        (int Done, int Failed) total = (0, 0);

        // Late jobs use the results of others, so only then can be said whether they have to run.
        foreach (bool late in new[] { false, true })
        {
            (int done, int failed) = All(
                [.. jobs.Where(job => job.Late == late && isWanted(job))], job => job.Name, job => Make(ledger, job));
            total = (total.Done + done, total.Failed + failed);
            if (failed > 0)
                break;
        }

        ArchiveVersions.Write(ledger);
        return Report(total);
    }

    private static void Make(Ledger ledger, Job job)
    {
        string sources = SourcesOf(job);
        Results results = new();
        job.Make(results);
        Discard(ledger[job.Name]?.Results.Keys.Except(results.Hashes.Keys));
        ledger.Store(job.Name, new Entry(sources, results.Hashes));
    }

    /// <summary>Removes what was made by jobs that are gone.</summary>
    private static void Forget(Ledger ledger)
    {
        foreach (string job in ledger.Jobs.Except(Catalog.Jobs.Select(job => job.Name)).ToList())
        {
            Discard(ledger[job]!.Results.Keys);
            ledger.Store(job, null);
        }
    }

    private static void Discard(IEnumerable<string>? results)
    {
        foreach (string result in results ?? [])
            File.Delete(Path.Combine(Project.Content, result));
    }

    private static (int Done, int Failed) All<T>(IReadOnlyCollection<T> work, Func<T, string> name, Action<T> act)
    {
        int done = 0, failed = 0;
        Parallel.ForEach(work, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, item =>
        {
            var watch = Stopwatch.StartNew();
            string outcome = "";
            try
            {
                act(item);
            }
            catch (Exception fault)
            {
                // The others go on: one broken picture shall not cost ten minutes of rendering.
                Interlocked.Increment(ref failed);
                outcome = $" FAILED: {fault}";
            }

            Console.WriteLine($"{Interlocked.Increment(ref done),4}/{work.Count} {name(item)} {watch.Elapsed.TotalSeconds:0.0} s{outcome}");
        });
        return (done - failed, failed);
    }

    private static int Report((int Done, int Failed) total)
    {
        Console.WriteLine(total == (0, 0) ? "Everything is up to date." : $"{total.Done} made, {total.Failed} failed.");
        return total.Failed == 0 ? 0 : 1;
    }
}
