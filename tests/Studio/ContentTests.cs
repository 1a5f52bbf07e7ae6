using Rosette.Studio;

namespace Rosette.Tests;

public class ContentTests
{
    [Fact]
    public void All_results_match_their_sources()
    {
        Ledger ledger = new();

        var faults = Catalog.Jobs.Select(job => (job.Name, Fault: Workshop.Fault(ledger, job))).Where(job => job.Fault != null).ToList();

        Assert.True(faults.Count == 0, $"Run \"dotnet run --project src/Studio\" and commit what it makes:\n{string.Join('\n', faults.Select(job => $"{job.Name} {job.Fault}"))}");
    }
}
