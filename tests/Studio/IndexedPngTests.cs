/*
 * Encodes painted pictures with IndexedPng and reads them back through Texture, to check how far
 * colour and opacity may drift.
 */
using Rosette.Studio;
using SkiaSharp;

namespace Rosette.Tests;

public sealed class IndexedPngTests
{
    [Fact]
    public void The_game_reads_nearly_the_same_colours()
    {
        using SKBitmap picture = new(64, 64);
        using (SKCanvas canvas = new(picture))
        using (SKPaint glow = new()
        {
            Shader = SKShader.CreateRadialGradient(
                new(32, 32), 30, [SKColors.Gold, SKColors.DarkRed, SKColors.Transparent], SKShaderTileMode.Clamp),
        })
            canvas.DrawPaint(glow);

        using Mipmaps decoded = new Texture(IndexedPng.Encode(picture)).Take();
        byte[] read = decoded.Level(0).ToArray();

        for (int i = 0; i < read.Length; i += 4)
        {
            // Four bytes make a pixel, in rows of 64: i = 260 is pixel 65, at x 1 and y 1.
            SKColor wanted = picture.GetPixel(i / 4 % 64, i / 4 / 64);
            Assert.InRange(read[i + 3] - wanted.Alpha, -10, 10);
            // The decoded colours are already multiplied by alpha, those of GetPixel are not: red
            // 200 at alpha 128 is expected as 100.
            Assert.InRange(read[i] - wanted.Red * wanted.Alpha / 255, -14, 14);
        }

        // The corner lies outside the glow's radius and must be wholly transparent, without the
        // tolerance above.
        Assert.Equal(0, read[3]);
    }

    [Fact]
    public void A_large_plain_picture_stays_opaque()
    {
        using SKBitmap picture = new(800, 800);
        picture.Erase(SKColors.Gold);

        using Mipmaps decoded = new Texture(IndexedPng.Encode(picture)).Take();

        Assert.Equal(255, decoded.Level(0)[3]);
    }
}
