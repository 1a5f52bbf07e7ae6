/*
 * Opens a gallery page, lets it settle and then compares the thread's count of allocated bytes
 * before and after 60 frames of updating and drawing.
 */
using Rosette.Gallery;

namespace Rosette.Tests;

public class AllocationTests
{
    /// <summary>The collector's breaks are seen as jerks, so a frame leaves it nothing to do.</summary>
    [Theory]
    [InlineData("Engine/Effects")]
    [InlineData("Engine/List of a thousand rows")]
    [InlineData("Engine/Text outlines")]
    [InlineData("Tutorials/Pointer")]
    public void A_frame_allocates_nothing(string page)
    {
        using var game = TestGame.Start();
        game.Open(Page.Find(page)[0].Open);
        // Buffers, caches and whatever else is made on first use must exist before the count
        // begins.
        Run(300);

        long before = GC.GetAllocatedBytesForCurrentThread();
        Run(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Run(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                game.App.Frame();
                game.Draw();
            }
        }
    }
}
