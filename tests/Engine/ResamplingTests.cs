/*
 * Resizes a picture of two pixels and reads back the result, a square whose side is here a power
 * of two.
 */
namespace Rosette.Tests;

public sealed class ResamplingTests
{
    [Theory]
    [InlineData(100, 50, 128)]
    [InlineData(64, 64, 64)]
    public void A_resized_picture_lies_in_the_lower_left_of_a_clear_square(int width, int height, int side)
    {
        var blackToRed = new Texture(new Pixels(2, 1, 4, [0, 0, 0, 255, 200, 0, 0, 255]));

        using Mipmaps square = blackToRed.ResizeTexture(width, height).Read();

        byte[][] pixels = [.. square.Level(0).ToArray().Chunk(4)];
        // Rows are stored from the top, so the last ones in the array are the bottom row.
        byte[][] bottomRow = pixels[^side..];
        Assert.Equal((side * side, width * height), (pixels.Length, pixels.Count(pixel => pixel[3] > 0)));
        Assert.Equal((0, 200), (bottomRow[0][0], bottomRow[width - 1][0]));
        Assert.InRange(bottomRow[width / 2][0], 95, 105);
    }
}
