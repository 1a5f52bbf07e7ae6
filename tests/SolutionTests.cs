namespace Rosette.Tests;

public class SolutionTests
{
    [Fact]
    public void Runs() => Assert.True(true);
}
