namespace Rosette.Tests;

public sealed class IntExtensionsTests
{
    [Theory]
    [InlineData(int.MaxValue - 10, 20, int.MaxValue)]
    [InlineData(int.MinValue + 10, -20, int.MinValue)]
    [InlineData(5, -3, 2)]
    public void A_clamped_sum_never_overflows(int source, int added, int sum) => Assert.Equal(sum, source.AddClampMax(added));
}
